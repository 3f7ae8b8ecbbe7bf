import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { Header } from '../components/Header';
import { LoadFailed } from '../components/LoadFailed';
import { Page } from '../components/Page';
import { ScrollingForm } from '../components/ScrollingForm';
import { rpx } from '../core/theme/rpx';
import { TASK_TYPES } from '../core/tools';
import { ProgressStatus } from '../creation-settings/ProgressStatus';
import { SubmitButton2 } from '../creation-settings/SubmitButton2';
import { UploadBackConfirmModal } from '../creation-settings/UploadBackConfirmModal';
import { useLeaveConfirmation } from '../creation-settings/useLeaveConfirmation';
import { VideoStore } from '../media/VideoStore';
import { MaterialSourceSection } from './MaterialSourceSection';
import { TaskSettings } from './TaskSettings';
import type { SelectedDramaOptions } from './useSelectedDrama';
import { useWorkbench } from './useWorkbench';
import { WORKBENCHES } from './workbenches';

type DramaCreationWorkbenchProps = Partial<SelectedDramaOptions> & {
  /** False: the album is the only source. */
  enableCloudMaterial?: boolean;
  headerRight?: ReactNode;
};

const NO_EPISODES: readonly never[] = [];

/** 高燃混剪 and 原创解说: remixes the episodes of a drama, files of a cloud drive, or videos of the album. */
export function DramaCreationWorkbench({
  taskType = TASK_TYPES.HIGH_MIX,
  enableCloudMaterial = true,
  headerRight,
  initialMaterial,
  materialSelectionId,
}: DramaCreationWorkbenchProps) {
  const { title, steps, submitText, searchPlaceholder } = WORKBENCHES[taskType];
  const videoCount = useStore(VideoStore, ({ videoStoreList }) => videoStoreList.length);
  const { status, dramaName, material, settings, packaging, check, submit } = useWorkbench({
    taskType,
    enableCloudMaterial,
    initialMaterial,
    materialSelectionId,
  });
  const { episodeList } = material;
  const { config, form, resource, reload, change } = settings;
  const leaveConfirmation = useLeaveConfirmation(videoCount > 0);

  const header = <Header title={title} right={headerRight} />;
  if (status === 'failed') {
    return (
      <Page header={header}>
        <LoadFailed error={settings.error} title="配置加载失败" retryText="重新加载配置" onRetry={reload} />
      </Page>
    );
  }
  return (
    <Page header={header}>
      {status === 'ready' ? <ProgressStatus status={1} labels={steps} equalColumns /> : null}
      <ScrollingForm contentContainerStyle={styles.content}>
        <MaterialSourceSection
          source={material.source}
          enableSourceSelection={enableCloudMaterial}
          supportEpisodeImport={material.supportEpisodeImport}
          supportCloudMaterial={material.supportCloudMaterial}
          onSourceChange={material.selectSource}
          onSearchDrama={material.searchDrama}
          searchPlaceholder={searchPlaceholder}
          searchValue={dramaName}
          episodes={episodeList.data?.selected_episode ?? NO_EPISODES}
          selectedEpisodePaths={episodeList.selectedPaths}
          failure={episodeList.status === 'failed' ? (episodeList.reason ?? '剧集加载失败') : undefined}
          onReloadDrama={material.loadDrama}
          onEpisodePress={episodeList.toggle}
          onClearEpisodeSelection={episodeList.clearSelection}
          onAiSelectEpisodes={episodeList.selectRandom}
          onParseBaidu={material.parseLink}
          onBaiduValueChange={material.clearCloudEpisodes}
          videoCount={videoCount}
        />
        <TaskSettings {...{ taskType, config, form, resource, reload, change, packaging }} />
      </ScrollingForm>
      {status === 'ready' ? (
        <SubmitButton2
          submitText={submitText}
          taskType={taskType}
          bottonWidth={rpx(690)}
          onBeforeSubmit={check}
          onHandleNext={submit}
        />
      ) : null}
      <UploadBackConfirmModal
        {...leaveConfirmation}
        message="返回可能会丢失已选剧集，是否确认返回"
        primaryBtnText="继续混剪"
        secondaryBtnText="返回"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(40), paddingHorizontal: rpx(24), paddingTop: rpx(24) },
});
