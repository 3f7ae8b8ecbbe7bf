import { webAddress } from '../core/values/addresses';
import { either, id, listOf, maybe, number, type Read, read, record, text } from '../core/values/read';
import { isRecord, parseRouteJson } from '../core/values/records';
import { findStory } from '../creation/taskExtra';
import { followFiles } from '../creative-description/mentions';
import type { PickedImage } from '../media/mediaKinds';
import { type StoryConfig, videoOptions } from './storyApi';
import type { StoryDraft } from './storyDraft';
import { namePictures } from './storyPictures';
import { showsPictures } from './validateStory';

const referenceAsset = record({ asset_id: id, image_url: webAddress, mention_name: maybe(text) });

const toldStory = record({
  story_description: maybe(text),
  source_text: maybe(text),
  keyword: maybe(text),
  creative_context: maybe(text),
  video_options: maybe(videoOptions),
  image_options: maybe(record({ resolution: text, ratio: text, slide_duration_seconds: maybe(number) })),
  target_seconds: maybe(number),
  visual_style: maybe(record({ style_id: maybe(id), style_name: maybe(text), image_url: maybe(text) })),
  voice_id: maybe(id),
  subtitle_options: maybe(
    record({
      position: maybe(either(text, record({ value: text }))),
      font_size_px: maybe(number),
      font_color: maybe(text),
    }),
  ),
  reference_assets: listOf(referenceAsset),
});
const music = record({ audio_url: maybe(text), volume: maybe(number) });

/** What an earlier task was given. */
export type StoryRetryPayload = {
  taskType: number;
  story: Read<typeof toldStory>;
  music?: Read<typeof music>;
};

/** Reads the page's parameter; undefined when it tells of no story. */
export function parseStoryRetryPayload(value = ''): StoryRetryPayload | undefined {
  const given = parseRouteJson(value);
  if (!isRecord(given)) return undefined;
  const taskType = Number(given.task_type);
  const story = read(toldStory, findStory(taskType, given));
  return story && { taskType, story, music: read(music, given.bg_sound_options) };
}

/** By its id where the task does not tell all that shows of it. */
const findStyle = (
  { life_copy_config }: StoryConfig,
  { style_id, style_name, image_url }: NonNullable<StoryRetryPayload['story']['visual_style']>,
) =>
  (life_copy_config?.visual_styles ?? []).findIndex((style) =>
    style_name && image_url
      ? style.style_name === style_name && style.image_url === image_url
      : style_id && style.style_id === style_id,
  );

/** The draft filled in as the earlier task was. */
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
  const pictures = namePictures(images);
  // One that can't be taken any more has left a gap in their names.
  const former = pictures.map(({ id, filename, displayName }) => ({
    id,
    displayName: filename?.replace('@', '') || displayName,
  }));
  const follow = (told: string) => followFiles(told, former, pictures);
  const position = typeof subtitle?.position === 'string' ? subtitle.position : subtitle?.position?.value;
  return {
    ...draft,
    text: follow(story.source_text ?? story.story_description ?? draft.text),
    images,
    keyword: story.keyword ?? draft.keyword,
    creativeContext: follow(story.creative_context ?? draft.creativeContext),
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
    // The service may no longer offer any.
    musicEnabled: music ? tracks.length > 0 : draft.musicEnabled && !showsPictures(config),
    trackId: tracks.find(({ audio_url }) => audio_url === music?.audio_url)?.track_id ?? draft.trackId,
    volume: music?.volume ?? draft.volume,
  };
}
