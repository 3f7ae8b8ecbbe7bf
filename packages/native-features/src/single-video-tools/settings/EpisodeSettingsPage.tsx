import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { flowMilestone, isHighMixClipType } from '../../core/reports/crashReports';
import { rpx } from '../../core/theme/rpx';
import { ProgressStatus } from '../../creation-settings/ProgressStatus';
import { UploadBackConfirmModal } from '../../creation-settings/UploadBackConfirmModal';
import { useLeaveConfirmation } from '../../creation-settings/useLeaveConfirmation';
import type { SubmitKind } from '../../creation-settings/useSubmitPress';
import { checkPickedVideos } from '../../media/pickedVideoChecks';
import { getVideoUris, useScopedVideoStore, VideoStore } from '../../media/VideoStore';
import { PreviewVideo } from '../PreviewVideo';
import { UploadMore } from '../UploadMore';
import { FineCutNotice, shouldShowFineCutNotice } from './FineCutNotice';
import { SettingsCard, SettingsFrame, type SettingsPageProps } from './SettingsFrame';
import { type SettingRowProps, useVideoSettings, type VideoSettingsOptions } from './useVideoSettings';

/** What differs between the tools that turn the episodes of a drama into one video. */
export type EpisodeTool = Omit<VideoSettingsOptions, 'enablePackagingV2'> & {
  title: string;
  steps?: readonly string[];
  submitText: string;
  stayText: string;
  Settings: ComponentType<SettingRowProps>;
  /** Checks the total duration before the number of videos. */
  checksLengthFirst?: boolean;
  /** Shows a toast and returns false if a setting is missing. */
  checkSettings?: (rowProps: SettingRowProps) => boolean;
  /** The second button, which only host apps can add, creates a fine cut. A notice explains it first. */
  hasFineCut?: boolean;
};

type EpisodeSettingsPageProps = SettingsPageProps & { tool: EpisodeTool };

/** Picks episodes from the album, with the settings for the video that is created from them. */
export function EpisodeSettingsPage({ tool, title = tool.title, enablePackagingV2 }: EpisodeSettingsPageProps) {
  const { Settings, checksLengthFirst, checkSettings } = tool;
  const { taskType, rowProps, isLoading, checkPackaging, submit } = useVideoSettings({ ...tool, enablePackagingV2 });
  const leaveConfirmation = useLeaveConfirmation(
    useStore(VideoStore, ({ videoStoreList }) => videoStoreList.length > 0),
  );
  const [isNoticeOpen, setNoticeOpen] = useState(false);
  useScopedVideoStore(taskType);

  function submitEpisodes(kind: SubmitKind) {
    if (tool.hasFineCut && kind === 'secondary' && shouldShowFineCutNotice()) return setNoticeOpen(true);
    const { videoStoreList } = VideoStore.getState();
    submit(getVideoUris(videoStoreList));
    if (isHighMixClipType(taskType)) flowMilestone('submit', { taskType, videoCount: videoStoreList.length });
  }

  return (
    <SettingsFrame title={title} loadingText={isLoading && '加载中...'}>
      <ProgressStatus status={1} labels={tool.steps} />
      <PreviewVideo
        taskType={taskType}
        submitText={tool.submitText}
        onBeforeSubmit={() =>
          checkPackaging() &&
          checkPickedVideos(VideoStore.getState().videoStoreList, checksLengthFirst) &&
          checkSettings?.(rowProps) !== false
        }
        onSucess={(_video, kind) => submitEpisodes(kind)}
      >
        <UploadMore taskType={taskType} containerStyle={styles.videos} />
        <SettingsCard>
          <Settings {...rowProps} />
        </SettingsCard>
      </PreviewVideo>
      <UploadBackConfirmModal
        {...leaveConfirmation}
        message="返回可能会丢失已选剧集，是否确认返回"
        primaryBtnText={tool.stayText}
        secondaryBtnText="返回"
      />
      <FineCutNotice isOpen={isNoticeOpen} onClose={() => setNoticeOpen(false)} />
    </SettingsFrame>
  );
}

const styles = StyleSheet.create({ videos: { marginTop: rpx(20) } });
