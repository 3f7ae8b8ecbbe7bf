import remakeTitle from '../assets/images/single-video/remix_title.webp';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { TASK_TYPES } from '../core/tools';
import { MusicRow, VoiceRow } from '../creation-settings/ToolRows';
import { PreviewVideo } from './PreviewVideo';
import { PackagingRow, QualityRow } from './settings/SettingRows';
import { SettingsCard, SettingsFrame, type SettingsPageProps } from './settings/SettingsFrame';
import { useVideoSettings } from './settings/useVideoSettings';

/** 智能二创: how a drama's video is told anew. */
export function VideoRemixPre({ title = '短剧解说二创3.0', enablePackagingV2 }: SettingsPageProps) {
  const { videoUrl = '', duration, faceImg } = useRouteParams<'videoUrl' | 'duration' | 'faceImg'>();
  const { taskType, page, isLoading, hasPackaging, submit } = useVideoSettings({
    tool: 'remix',
    usualTaskType: TASK_TYPES.REMAKE,
    enablePackagingV2,
  });
  return (
    <SettingsFrame title={title} wait={isLoading && '视频处理中...'}>
      <PreviewVideo
        titleImgUrl={remakeTitle}
        videoUrl={videoUrl}
        duration={duration}
        faceImg={faceImg}
        taskType={taskType}
        submitText="一键智能生成"
        needScrollToEnd
        onBeforeSubmit={hasPackaging}
        onSucess={() => submit([videoUrl])}
        reCreateSettingNode={() => (
          <SettingsCard>
            <PackagingRow {...page} />
            <VoiceRow {...page} name="解说员" />
            <MusicRow {...page} />
            <QualityRow {...page} />
          </SettingsCard>
        )}
      />
    </SettingsFrame>
  );
}
