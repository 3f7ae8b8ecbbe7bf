import { webAddress } from '../core/addresses';
import { id, listOf, maybe, number, type Read, read, record, text } from '../core/read';
import { isRecord, parseRouteJson } from '../core/records';
import { findStory } from '../creation/taskExtra';
import { findMentions } from '../creative-description/findMentions';
import { imageOptions, type StoryConfig, videoOptions } from './storyApi';
import type { StoryDraft } from './storyDraft';
import { getMentionLabel } from './storyMentions';
import { showsPictures } from './validateStory';

const referenceAsset = record({ asset_id: id, image_url: webAddress, mention_name: maybe(text) });

const toldStory = record({
  story_description: maybe(text),
  source_text: maybe(text),
  keyword: maybe(text),
  creative_context: maybe(text),
  video_options: maybe(videoOptions),
  image_options: maybe(imageOptions),
  target_seconds: maybe(number),
  visual_style: maybe(record({ style_name: maybe(text), image_url: maybe(text) })),
  voice_id: maybe(id),
  subtitle_options: maybe(record({ position: record({ value: text }), font_size_px: number, font_color: text })),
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

/** The draft filled in as the earlier task was. */
export function hydrateStoryDraft(
  config: StoryConfig,
  draft: StoryDraft,
  { story, music }: StoryRetryPayload,
): StoryDraft {
  const { visual_style: style, subtitle_options: subtitle, reference_assets: assets } = story;
  const text = story.source_text ?? story.story_description ?? draft.text;
  const tracks = config.bgm_config?.track ?? [];
  return {
    ...draft,
    text,
    mentions: findMentions(
      text,
      assets.map(({ asset_id: id, mention_name }, place) => ({ id, name: mention_name || getMentionLabel(place) })),
    ),
    images: assets.map(({ asset_id, image_url, mention_name }) => ({
      id: asset_id,
      uri: image_url,
      filename: mention_name,
      mediaType: 'image',
      file_type: 'image',
    })),
    keyword: story.keyword ?? draft.keyword,
    creativeContext: story.creative_context ?? draft.creativeContext,
    video: story.video_options ?? draft.video,
    image: story.image_options ?? draft.image,
    targetDuration: story.target_seconds ?? draft.targetDuration,
    styleIndex: style
      ? (config.life_copy_config?.visual_styles ?? []).findIndex(
          ({ style_name, image_url }) => style_name === style.style_name && image_url === style.image_url,
        )
      : draft.styleIndex,
    voiceId: story.voice_id ?? draft.voiceId,
    subtitle: subtitle
      ? { position: subtitle.position.value, font_size_px: subtitle.font_size_px, font_color: subtitle.font_color }
      : draft.subtitle,
    // The service may no longer offer any.
    musicEnabled: music ? tracks.length > 0 : draft.musicEnabled && !showsPictures(config),
    trackId: tracks.find(({ audio_url }) => audio_url === music?.audio_url)?.track_id ?? draft.trackId,
    volume: music?.volume ?? draft.volume,
  };
}
