/*
 * Opens the tool named by the route's `clipType` and gathers its video. Smart packaging, when
 * enabled, gets its own import with album and link, and passes the finished video to the next page
 * as route parameters. The other tools share one layout: an import card, an optional effect
 * comparison and an AI statement that scroll, with the buttons fixed below. In that layout the
 * link text and the album's visibility are held above the card and the buttons, so both act on the
 * same values.
 */
import { settings } from 'platform/src/settings/settings';
import { type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import remakeTitle from '../assets/images/single-video/remix_title.webp';
import { AiStatement } from '../components/AiStatement';
import { Header } from '../components/Header';
import { Page } from '../components/Page';
import { useKeyboardHeightAboveInset } from '../components/sheets/useKeyboardHeight';
import { getUploadVideoConfig } from '../core/config';
import { openPage } from '../core/navigation/openPage';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { getTool, TASK_TYPES } from '../core/tools';
import { useFormState } from '../creation/useFormState';
import { EffectComparisonConfig } from './effectComparisons';
import { PackagingVideoImport } from './packaging/PackagingVideoImport';
import { TitleBg } from './TitleBg';
import { Upload } from './Upload';
import { UploadButton } from './UploadButton';
import { VideoAlbumModal } from './VideoAlbumModal';
import { VideoComparisonView } from './VideoComparisonView';

/** Titles that differ from the name of the tool. */
const TITLES: { [taskType: number]: string | undefined } = {
  [TASK_TYPES.REMAKE]: '智能二创3.0',
  [TASK_TYPES.PACKAGING]: '智能包装2.0',
};

type UploadVideoPageProps = {
  /** Smart packaging can also import a video from a link. */
  enablePackagingV2?: boolean;
  useLegacyPackagingUploadStyle?: boolean;
  /**
   * Drops the configured background picture and uses a fixed dark color instead of the configured
   * one.
   */
  hideBackground?: boolean;
  /**
   * Belongs to the default title bar, so it is not shown when `renderHeader` is given.
   */
  headerRight?: ReactElement;
  /** Replaces the title bar. */
  renderHeader?: ReactElement;
  /**
   * Replaces the whole default map instead of being merged into it. A tool missing from it falls
   * back to its own name.
   */
  titles?: typeof TITLES;
};

/** The first page of the tools for a single video. Imports the video, and opens the next page of the tool. */
export function UploadVideoPage({
  enablePackagingV2 = false,
  useLegacyPackagingUploadStyle = false,
  hideBackground = false,
  headerRight,
  renderHeader,
  titles = TITLES,
}: UploadVideoPageProps) {
  // NaN when the route has no `clipType`. No comparison with a task type then matches, so the page
  // shows the ordinary album import.
  const taskType = Number(useRouteParams<'clipType'>().clipType);
  const { pageBackgroundSource, pageBackgroundColor } = getUploadVideoConfig();
  return (
    <Page
      header={
        renderHeader ?? <Header title={titles[taskType] || getTool(taskType)?.name || '视频提取'} right={headerRight} />
      }
      source={hideBackground ? null : pageBackgroundSource}
      color={hideBackground ? '#1A1A1A' : pageBackgroundColor}
    >
      {enablePackagingV2 && taskType === TASK_TYPES.PACKAGING ? (
        <PackagingVideoImport
          style={styles.page}
          useLegacyUploadStyle={useLegacyPackagingUploadStyle}
          onReady={({ videoUrl, source, duration, durationSeconds, faceImg }) =>
            openPage({
              pathname: '/(videoClip)/video-duplicate',
              params: { videoUrl, source, duration, durationSeconds, faceImg },
            })
          }
        >
          <AiStatement />
        </PackagingVideoImport>
      ) : (
        <VideoUpload taskType={taskType} />
      )}
    </Page>
  );
}

/**
 * Holds what the card and the buttons share. For video extraction the card edits `link` and the
 * button extracts it; for other tools both the card and the album button open the one modal at the
 * end.
 */
function VideoUpload({ taskType }: { taskType: number }) {
  // Kept through `useFormState` under the key `link`, unlike the album's visibility, which is
  // plain component state.
  const [link, setLink] = useFormState('link', '');
  const [isAlbumOpen, setAlbumOpen] = useState(false);
  const openAlbum = () => setAlbumOpen(true);
  // Used as bottom padding of the whole page, which lifts the buttons above the keyboard together
  // with the scrolling part.
  const keyboardHeight = useKeyboardHeightAboveInset();
  return (
    <View style={[styles.page, { paddingBottom: keyboardHeight }]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {taskType === TASK_TYPES.REMAKE ? <TitleBg uri={remakeTitle} /> : null}
        <Upload taskType={taskType} link={link} setLink={setLink} onUpload={openAlbum} containerStyle={styles.card} />
        <EffectComparison taskType={taskType} />
        <AiStatement model={taskType === TASK_TYPES.REMAKE ? settings.remakeModel : undefined} />
      </ScrollView>
      <UploadButton taskType={taskType} link={link} onHandleUpload={openAlbum} />
      <VideoAlbumModal showVideoRoll={isAlbumOpen} setShowVideoRoll={setAlbumOpen} taskType={taskType} />
    </View>
  );
}

/**
 * Shows an example of the tool's effect, or nothing for a tool without an entry in the config.
 */
function EffectComparison({ taskType }: { taskType: number }) {
  const comparison = EffectComparisonConfig[taskType];
  const { effectComparisonHeight, effectComparisonPaddingBottom } = getUploadVideoConfig();
  if (!comparison) return null;
  // The config gives plain numbers in design units, so they are scaled here. This object comes
  // after `styles.comparison` in the style array and would win if both set the same property.
  const layout = { height: rpx(effectComparisonHeight), paddingBottom: rpx(effectComparisonPaddingBottom) };
  return (
    <VideoComparisonView
      imageUrl={comparison.img}
      videoUrl={comparison.video}
      videoTitle={comparison.title}
      style={[styles.comparison, layout]}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: rpx(20), paddingBottom: rpx(30) },
  card: { marginTop: rpx(44) },
  comparison: { marginTop: rpx(20), paddingHorizontal: rpx(60), borderRadius: rpx(RADII.card) },
});
