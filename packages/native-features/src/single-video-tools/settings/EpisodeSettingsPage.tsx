import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { flowMilestone, isHighMixClipType } from '../../core/reports/crashReports';
import { rpx } from '../../core/theme/rpx';
import { ProgressStatus } from '../../creation-settings/ProgressStatus';
import { UploadBackConfirmModal } from '../../creation-settings/UploadBackConfirmModal';
import { useLeaveWorkbench } from '../../creation-settings/useLeaveWorkbench';
import type { SubmitKind } from '../../creation-settings/useSubmitPress';
import { checkPickedVideos } from '../../media/pickedVideoChecks';
import { getVideoAddresses, useScopedVideoStore, VideoStore } from '../../media/VideoStore';
import { PreviewVideo } from '../PreviewVideo';
import { UploadMore } from '../UploadMore';
import { FineCutNotice, isFineCutNoticeDue } from './FineCutNotice';
import { SettingsCard, SettingsFrame, type SettingsPageProps } from './SettingsFrame';
import { type SettingsPage, useVideoSettings, type VideoSettingsOptions } from './useVideoSettings';

/** What differs between the tools that make one video out of a drama's episodes. */
export type EpisodeTool = Omit<VideoSettingsOptions, 'enablePackagingV2'> & {
  title: string;
  steps?: readonly string[];
  submitText: string;
  stayText: string;
  Settings: ComponentType<SettingsPage>;
  /** Says that the videos are too long before it asks for more of them. */
  lengthFirst?: boolean;
  /** Tells the user what is still to be chosen. */
  isComplete?: (page: SettingsPage) => boolean;
  /** A host's second button makes a fine cut, which is explained first. */
  hasFineCut?: boolean;
};

type EpisodeSettingsPageProps = SettingsPageProps & { of: EpisodeTool };

/** Where episodes are picked from the album, and how one video is made out of them. */
export function EpisodeSettingsPage({ of: tool, title = tool.title, enablePackagingV2 }: EpisodeSettingsPageProps) {
  const { Settings, lengthFirst, isComplete } = tool;
  const { taskType, page, isLoading, hasPackaging, submit } = useVideoSettings({ ...tool, enablePackagingV2 });
  const question = useLeaveWorkbench(useStore(VideoStore, ({ videoStoreList }) => videoStoreList.length > 0));
  const [isExplained, setExplained] = useState(false);
  useScopedVideoStore(taskType);

  function submitEpisodes(kind: SubmitKind) {
    if (tool.hasFineCut && kind === 'secondary' && isFineCutNoticeDue()) return setExplained(true);
    const { videoStoreList } = VideoStore.getState();
    submit(getVideoAddresses(videoStoreList));
    if (isHighMixClipType(taskType)) flowMilestone('submit', { taskType, videoCount: videoStoreList.length });
  }

  return (
    <SettingsFrame title={title} wait={isLoading && '加载中...'}>
      <ProgressStatus status={1} labels={tool.steps} />
      <PreviewVideo
        taskType={taskType}
        submitText={tool.submitText}
        onBeforeSubmit={() =>
          hasPackaging() &&
          checkPickedVideos(VideoStore.getState().videoStoreList, lengthFirst) &&
          isComplete?.(page) !== false
        }
        onSucess={(_video, kind) => submitEpisodes(kind)}
      >
        <UploadMore taskType={taskType} containerStyle={styles.videos} />
        <SettingsCard>
          <Settings {...page} />
        </SettingsCard>
      </PreviewVideo>
      <UploadBackConfirmModal
        {...question}
        message="返回可能会丢失已选剧集，是否确认返回"
        primaryBtnText={tool.stayText}
        secondaryBtnText="返回"
      />
      <FineCutNotice isOpen={isExplained} onClose={() => setExplained(false)} />
    </SettingsFrame>
  );
}

const styles = StyleSheet.create({ videos: { marginTop: rpx(20) } });
