import remakeTitle from '../assets/images/single-video/remix_title.webp';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { TASK_TYPES } from '../core/tools';
import { MusicRow, VoiceRow } from '../creation-settings/ToolRows';
import { PreviewVideo } from './PreviewVideo';
import { PackagingRow, QualityRow } from './settings/SettingRows';
import { SettingsCard, SettingsFrame, type SettingsPageProps } from './settings/SettingsFrame';
import { useVideoSettings } from './settings/useVideoSettings';

/** 智能二创: the settings for a new version of a narrated drama video. */
export function VideoRemixPre({ title = '短剧解说二创3.0', enablePackagingV2 }: SettingsPageProps) {
  const { videoUrl = '', duration, faceImg } = useRouteParams<'videoUrl' | 'duration' | 'faceImg'>();
  const { taskType, rowProps, isLoading, checkPackaging, submit } = useVideoSettings({
    tool: 'remix',
    defaultTaskType: TASK_TYPES.REMAKE,
    enablePackagingV2,
  });
  return (
    <SettingsFrame title={title} loadingText={isLoading && '视频处理中...'}>
      <PreviewVideo
        titleImgUrl={remakeTitle}
        videoUrl={videoUrl}
        duration={duration}
        faceImg={faceImg}
        taskType={taskType}
        submitText="一键智能生成"
        needScrollToEnd
        onBeforeSubmit={checkPackaging}
        onSucess={() => submit([videoUrl])}
        reCreateSettingNode={() => (
          <SettingsCard>
            <PackagingRow {...rowProps} />
            <VoiceRow {...rowProps} name="解说员" />
            <MusicRow {...rowProps} />
            <QualityRow {...rowProps} />
          </SettingsCard>
        )}
      />
    </SettingsFrame>
  );
}
