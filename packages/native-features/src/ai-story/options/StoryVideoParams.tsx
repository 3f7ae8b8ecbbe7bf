import { useRef } from 'react';
import { useShallow } from 'zustand/react/shallow';
import type { SheetHandle } from '../../core/config.types';
import type { SampleSheetHandle } from '../../creation-settings/sheets/DubbingModal';
import { ModelSelectSheetView } from '../../video-models/ModelSelectSheetView';
import { ParamSettingSheet } from '../../video-models/ParamSettingSheet';
import { ParamSummaryRow } from '../../video-models/ParamSummaryRow';
import type { StoryVideoModel } from '../storyApi';
import { useStory, useStoryState } from '../storyStore';
import { describeSubtitle } from '../storySubtitles';
import { findVideoModel } from '../storyVideoOptions';
import { SubtitleSheet } from './SubtitleSheet';
import { changeStoryVideo, getSlideshowParams, getVideoParams } from './storyParams';
import { VoiceSheet } from './VoiceSheet';

const toSheetModel = ({ model, display_name, model_desc, tag_icon }: StoryVideoModel) => ({
  model_name: model,
  show_model_name: display_name,
  model_desc,
  tag_icon,
});

/** The options of the video, and the subtitles and voice of a narrated story. */
export function StoryVideoParams() {
  const story = useStory();
  const { video, image, targetDuration, subtitle, voiceId } = useStoryState(
    useShallow((draft) => ({
      video: draft.video,
      image: draft.image,
      targetDuration: draft.targetDuration,
      subtitle: draft.subtitle,
      voiceId: draft.voiceId,
    })),
  );
  const modelSheet = useRef<SheetHandle>(null);
  const paramSheet = useRef<SheetHandle>(null);
  const subtitleSheet = useRef<SheetHandle>(null);
  const voiceSheet = useRef<SampleSheetHandle>(null);
  const params = video ? getVideoParams(story, video) : image && getSlideshowParams(story, image, targetDuration);
  if (!params) return null;

  const { video_config, children_education_config: narration } = story.config;
  const paramCard = { mainText: params.summary || '--', onPress: () => paramSheet.current?.show() };
  const cards = video
    ? [
        {
          mainText: findVideoModel(story.config, video.model)?.display_name || video.model || '--',
          subText: '视频模型',
          onPress: () => modelSheet.current?.show(),
        },
        { ...paramCard, subText: '分辨率·比例·时长' },
      ]
    : [{ ...paramCard, subText: '分辨率·比例·目标时长' }];
  const narrationCards = narration
    ? [
        {
          mainText: describeSubtitle(narration, subtitle) || '--',
          subText: '字幕样式',
          onPress: () => subtitleSheet.current?.show(),
        },
        {
          mainText: narration.voice.find(({ voice_id }) => voice_id === voiceId)?.display_name ?? '选择配音',
          subText: '配音选择',
          onPress: () => voiceSheet.current?.show(),
        },
      ]
    : [];
  return (
    <>
      <ParamSummaryRow cards={[...cards, ...narrationCards]} />
      <ModelSelectSheetView
        ref={modelSheet}
        models={video_config?.model.map(toSheetModel) ?? []}
        selectedModelName={video?.model}
        onSelectModel={(model) => changeStoryVideo(story, { model })}
      />
      <ParamSettingSheet ref={paramSheet} sections={params.sections} />
      <SubtitleSheet ref={subtitleSheet} />
      <VoiceSheet ref={voiceSheet} />
    </>
  );
}
