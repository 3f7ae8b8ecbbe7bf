import { STORY_TASK_TYPES } from '../core/tools';
import type { StoryConfig } from './storyApi';
import type { StoryDraft } from './storyDraft';
import { findSubtitle } from './storySubtitles';
import { getStoryTextRule, textLimitError } from './storyTextLimits';
import { isVideoOffered } from './storyVideoOptions';

/** Returns a problem to show, or undefined. */
type Check = (config: StoryConfig, draft: StoryDraft) => string | undefined;

export const isOffered = ({ enabled, story_key, task_type }: StoryConfig) =>
  enabled && task_type === STORY_TASK_TYPES[story_key];

export const isCoupleStory = ({ story_key }: StoryConfig) => story_key === 'wedding' || story_key === 'couple';

const checkLifeCopy: Check = ({ story_key, life_copy_config }, { keyword, styleIndex }) => {
  if (story_key !== 'life_copy') return undefined;
  if (!life_copy_config) return '故事配置不可用，请重试';
  const { keyword_limit, visual_styles } = life_copy_config;
  const style = visual_styles[styleIndex];
  return (
    textLimitError(keyword, keyword_limit, '关键词') ??
    (style?.style_name && style.image_url ? undefined : '请选择画风')
  );
};

const checkText: Check = (config, { text }) => {
  const { limit, label } = getStoryTextRule(config);
  return textLimitError(text, limit, label);
};

const checkVideo: Check = (config, { video }) => {
  if (video) return isVideoOffered(config, video) ? undefined : '请重新选择视频参数';
  return config.video_config?.required ? '视频参数尚未就绪' : undefined;
};

const checkImage: Check = ({ image_config }, { image, targetDuration }) => {
  if (!image_config) return undefined;
  const size = image_config.resolution.find(({ resolution }) => resolution === image?.resolution);
  if (!image || !size?.ratio.includes(image.ratio)) return '请选择图片参数';
  return image_config.target_duration_seconds.some((seconds) => seconds === targetDuration)
    ? undefined
    : '请选择目标时长';
};

const checkImages: Check = (config, { images }) => {
  const { max_count } = config.reference_config;
  if (isCoupleStory(config) && images.length === 0) return '请上传至少1张参考图片';
  return images.length > max_count ? `最多上传${max_count}张图片` : undefined;
};

const checkNarration: Check = ({ children_education_config: narration }, { voiceId, subtitle }) => {
  if (!narration) return undefined;
  if (!narration.voice.some(({ voice_id }) => voice_id === voiceId)) return '请选择配音';
  const { style, position } = findSubtitle(narration, subtitle);
  const { min_font_size_px: min, max_font_size_px: max } = narration;
  const isValid = style && position && subtitle.font_size_px >= min && subtitle.font_size_px <= max;
  return isValid ? undefined : '请重新选择字幕参数';
};

const checkMusic: Check = ({ bgm_config }, { musicEnabled, trackId }) =>
  !musicEnabled || bgm_config?.track.find(({ track_id }) => track_id === trackId)?.audio_url
    ? undefined
    : '请选择背景音乐';

const CHECKS: Check[] = [
  (_config, { imagesPending }) => (imagesPending ? '正在读取参考图，请稍候' : undefined),
  (config) => (isOffered(config) ? undefined : '故事配置不可用，请重试'),
  checkLifeCopy,
  checkText,
  checkVideo,
  checkImage,
  checkImages,
  checkNarration,
  checkMusic,
];

/** Returns the first problem with a story, or undefined. */
export function validateStory(config: StoryConfig, draft: StoryDraft) {
  for (const check of CHECKS) {
    const problem = check(config, draft);
    if (problem) return problem;
  }
  return undefined;
}
