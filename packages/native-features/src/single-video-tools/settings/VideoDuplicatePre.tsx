import { SectionHeading } from '../../components/SectionHeading';
import { Preview } from '../../components/video/Preview';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { showToast } from '../../core/toast';
import { TASK_TYPES } from '../../core/tools';
import { TechniqueSwitches } from '../../creation-settings/sheets/TechniqueSwitches';
import { PreviewVideo } from '../PreviewVideo';
import { SettingsCard, SettingsFrame, type SettingsPageProps } from './SettingsFrame';
import { useVideoSettings } from './useVideoSettings';
import { getTechniques } from './videoTask';

/** 智能包装: packages a video, with a switch for each technique. */
export function VideoDuplicatePre({ title = '智能包装2.0' }: Omit<SettingsPageProps, 'enablePackagingV2'>) {
  const { videoUrl = '', duration, faceImg } = useRouteParams<'videoUrl' | 'duration' | 'faceImg'>();
  const { rowProps, isLoading, submit } = useVideoSettings({
    tool: 'packaging',
    defaultTaskType: TASK_TYPES.PACKAGING,
  });
  const { config, settings, change } = rowProps;
  const items = settings.packagingItems.length > 0 ? settings.packagingItems : getTechniques('packaging', config);

  function check() {
    const problem =
      (!videoUrl && '视频信息不完整，请重新选择视频') || (!items.some(({ value }) => value) && '请选择智能包装方案');
    if (problem) showToast(problem);
    return !problem;
  }
  return (
    <SettingsFrame title={title} loadingText={isLoading && '视频处理中...'}>
      <PreviewVideo
        taskType={TASK_TYPES.PACKAGING}
        submitText="一键智能包装"
        onBeforeSubmit={check}
        onSucess={() => submit([videoUrl], { duration, faceImg })}
      >
        <Preview videoUrl={videoUrl} duration={duration ?? '00:00'} faceImg={faceImg} />
        <SettingsCard>
          <SectionHeading title="青梧独家智能去重策略" />
          <TechniqueSwitches
            offered={config?.deduplicationV6 ?? []}
            items={items}
            onChange={(packagingItems) => change({ packagingItems })}
            topics={config?.recommend_topic_type}
          />
        </SettingsCard>
      </PreviewVideo>
    </SettingsFrame>
  );
}
