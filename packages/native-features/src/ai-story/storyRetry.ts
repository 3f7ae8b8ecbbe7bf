import { findSame } from '../core/utils/findSame';
import { isRecord, parseRouteJson } from '../core/utils/records';
import { type Infer, id, listOf, number, optional, read, record, text, union } from '../core/utils/schema';
import { webUrl } from '../core/utils/urls';
import { findStory } from '../creation/taskExtra';
import { updateMentions } from '../creative-description/mentions';
import type { PickedImage } from '../media/mediaKinds';
import { type StoryConfig, videoOptions } from './storyApi';
import type { StoryDraft } from './storyDraft';
import { nameImages } from './storyImages';
import { isCoupleStory } from './validateStory';

const referenceAsset = record({ asset_id: id, image_url: webUrl, mention_name: optional(text) });

const storyInput = record({
  story_description: optional(text),
  source_text: optional(text),
  keyword: optional(text),
  creative_context: optional(text),
  video_options: optional(videoOptions),
  image_options: optional(record({ resolution: text, ratio: text, slide_duration_seconds: optional(number) })),
  target_seconds: optional(number),
  visual_style: optional(record({ style_id: optional(id), style_name: optional(text), image_url: optional(text) })),
  voice_id: optional(id),
  subtitle_options: optional(
    record({
      position: optional(union(text, record({ value: text }))),
      font_size_px: optional(number),
      font_color: optional(text),
    }),
  ),
  reference_assets: listOf(referenceAsset),
});
const music = record({ audio_url: optional(text), volume: optional(number) });

/** The input of the task to retry. */
export type StoryRetryPayload = {
  taskType: number;
  story: Infer<typeof storyInput>;
  music?: Infer<typeof music>;
};

/** Parses the page's parameter. Undefined if it contains no story. */
export function parseStoryRetryPayload(value = ''): StoryRetryPayload | undefined {
  const params = parseRouteJson(value);
  if (!isRecord(params)) return undefined;
  const taskType = Number(params.task_type);
  const story = read(storyInput, findStory(taskType, params));
  return story && { taskType, story, music: read(music, params.bg_sound_options) };
}

type VisualStyle = NonNullable<StoryRetryPayload['story']['visual_style']>;
const identifyStyle = ({ style_name, image_url }: VisualStyle) => ({ name: style_name, url: image_url });

/** Compares the name and image, or the id if the task has only that. Returns -1 if the style is no longer offered. */
function findStyle({ life_copy_config }: StoryConfig, previous: VisualStyle) {
  const styles = life_copy_config?.visual_styles ?? [];
  const { style_id, style_name, image_url } = previous;
  const style =
    style_name && image_url
      ? findSame(styles, identifyStyle, identifyStyle(previous))
      : styles.find((other) => style_id && other.style_id === style_id);
  return style ? styles.indexOf(style) : -1;
}

/** Fills the draft with the input of the task to retry. */
export function hydrateStoryDraft(
  config: StoryConfig,
  draft: StoryDraft,
  { story, music }: StoryRetryPayload,
): StoryDraft {
  const { visual_style: style, subtitle_options: subtitle, image_options: image, reference_assets: assets } = story;
  const tracks = config.bgm_config?.track ?? [];
  const images: PickedImage[] = assets.map(({ asset_id, image_url, mention_name }) => ({
    id: asset_id,
    uri: image_url,
    filename: mention_name,
    mediaType: 'image',
    file_type: 'image',
  }));
  const namedImages = nameImages(images);
  // Images without a valid URL are missing, so the texts may use other numbers than `namedImages`.
  const previousNames = namedImages.map(({ id, filename, displayName }) => ({
    id,
    displayName: filename?.replace('@', '') || displayName,
  }));
  const updateNames = (value: string) => updateMentions(value, previousNames, namedImages);
  const position = typeof subtitle?.position === 'string' ? subtitle.position : subtitle?.position?.value;
  return {
    ...draft,
    text: updateNames(story.source_text ?? story.story_description ?? draft.text),
    images,
    keyword: story.keyword ?? draft.keyword,
    creativeContext: updateNames(story.creative_context ?? draft.creativeContext),
    video: story.video_options ?? draft.video,
    image: image ? { resolution: image.resolution, ratio: image.ratio } : draft.image,
    targetDuration: story.target_seconds ?? (image ? (image.slide_duration_seconds ?? '') : draft.targetDuration),
    styleIndex: style ? findStyle(config, style) : draft.styleIndex,
    voiceId: story.voice_id ?? draft.voiceId,
    subtitle: {
      position: position ?? draft.subtitle.position,
      font_size_px: subtitle?.font_size_px ?? draft.subtitle.font_size_px,
      font_color: subtitle?.font_color ?? draft.subtitle.font_color,
    },
    // The service may no longer offer music. A couple story without `music` was created without it.
    musicEnabled: music ? tracks.length > 0 : draft.musicEnabled && !isCoupleStory(config),
    trackId:
      findSame(tracks, ({ audio_url }) => ({ url: audio_url }), { url: music?.audio_url })?.track_id ?? draft.trackId,
    volume: music?.volume ?? draft.volume,
  };
}
