/*
 * Loads a template by the id in the route and shows it in TemplateView once it is there. Until
 * then the page has the title from the route and a loading overlay, or an error with a retry
 * button. Showing the page and opening the form are both reported with the template's id and the
 * source.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInitialParams } from '../../account/useInitialParams';
import { LoadFailed } from '../../components/LoadFailed';
import { LoadingOverlay } from '../../components/loading/LoadingOverlay';
import { Page } from '../../components/Page';
import { getAiTemplateDetailApi } from '../../core/api/templateApi';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { bang } from '../../core/reports/bang';
import { COLORS } from '../../core/theme/designTokens';
import { MediaPage } from './MediaPage';
import { TemplateView } from './TemplateView';
import { getInitialIndex } from './templateForm';
import { useTemplate } from './useTemplate';

/**
 * These names are the contract with the pages that open this one, templete_idx included.
 * TemplateList sends the other four, so a rename has to happen on both sides.
 */
type Params = 'templateId' | 'templateTitle' | 'templateUrl' | 'templete_idx' | 'source';

const report = (actionID: string, column1: string, column2?: string) =>
  bang({ actionID, type: 'aiTemplate', column1, column2 });

/** A template with its examples, and the form to create a video from it. */
export function TemplateDetailScreen() {
  // templateUrl gets no default, because the error view checks whether there is one.
  const { templateId = '', templateTitle = '', templateUrl, templete_idx, source } = useRouteParams<Params>();
  // As the key of TemplateView, a new value mounts the view afresh and drops its state.
  const { key } = useInitialParams();
  const { template, hasFailed, error, reload } = useTemplate(['template', templateId], () =>
    getAiTemplateDetailApi({ task_type: templateId }),
  );
  // Runs on each focus, and again if the id or the source changes while the page is in front.
  useFocusEffect(useCallback(() => report('show', templateId, source), [templateId, source]));

  // Checked before hasFailed, so a template that is already there stays on screen even if a later
  // load fails.
  if (template) {
    return (
      <TemplateView
        key={key}
        template={template}
        templateId={templateId}
        title={templateTitle}
        initialIndex={getInitialIndex(templete_idx, template.material_media.length)}
        onOpenForm={() => report('click', templateId, source)}
      />
    );
  }
  // After a failure the example from the route can still play, with the error as a section below
  // it. The item has no work_collection_type, so MediaPage treats it as a video. Without an
  // address the error takes the full height.
  return (
    <Page title={templateTitle} source={null} color={COLORS.black}>
      {hasFailed ? (
        <>
          {templateUrl ? <MediaPage item={{ video_url: templateUrl, thumb_url: '' }} isPlaying /> : null}
          <View style={templateUrl ? null : styles.fullHeight}>
            <LoadFailed error={error} isSection={Boolean(templateUrl)} onRetry={reload} />
          </View>
        </>
      ) : (
        <LoadingOverlay title="加载中..." pointerEvents="none" />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ fullHeight: { flex: 1 } });
