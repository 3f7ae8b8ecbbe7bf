import type { TaskRequest } from '../core/api/taskRecords';
import type { StoryKey } from '../core/tools';
import type { StoryConfig } from './storyApi';
import type { StoryDraft } from './storyDraft';
import { namePictures } from './storyPictures';
import { findSubtitle, hasSubtitles } from './storySubtitles';
import { showsPictures } from './validateStory';

/** `addresses`: where the draft's pictures lie on the web, in their order. */
type BuildStory = (config: StoryConfig, draft: StoryDraft, addresses: readonly string[]) => object;

const buildFilm: BuildStory = (_config, { text, video }) => ({ story_description: text, video_options: video });

const buildCoupleFilm: BuildStory = (config, draft, addresses) => ({
  ...buildFilm(config, draft, addresses),
  reference_assets: namePictures(draft.images).map(({ id, displayName }, place) => ({
    asset_id: id,
    image_url: addresses[place],
    mention_name: `@${displayName}`,
  })),
  // The film goes by it, so it has to say what the text says.
  creative_context: draft.text.includes(draft.creativeContext) ? draft.creativeContext : '',
});

const buildNarratedFilm: BuildStory = (config, draft, addresses) => {
  const { voiceId, subtitle } = draft;
  const narration = config.children_education_config;
  const chosen = narration && findSubtitle(narration, subtitle);
  return {
    ...buildFilm(config, draft, addresses),
    voice_id: voiceId,
    subtitle_options: { ...subtitle, enabled: hasSubtitles(chosen?.style), position: chosen?.place },
  };
};

const buildSlides: BuildStory = (_config, { text, targetDuration, image }) => ({
  story_description: text,
  target_seconds: targetDuration,
  image_options: image,
});

const buildLifeCopy: BuildStory = ({ life_copy_config }, { keyword, text, styleIndex }) => {
  const { style_name, image_url, description } = life_copy_config?.visual_styles[styleIndex] ?? {};
  return { keyword, source_text: text, visual_style: { style_name, image_url, description } };
};

const BUILDERS: Record<StoryKey, BuildStory> = {
  wedding: buildCoupleFilm,
  couple: buildCoupleFilm,
  children_education: buildNarratedFilm,
  life_copy: buildLifeCopy,
  history: buildSlides,
  folk: buildSlides,
  idiom: buildFilm,
};

/** The task of a draft in which nothing is missing. */
export function buildStoryRequest(config: StoryConfig, draft: StoryDraft, addresses: readonly string[]): TaskRequest {
  const { story_key, task_type, bgm_config } = config;
  const track = bgm_config?.track.find(({ track_id }) => track_id === draft.trackId);
  const request = {
    task_type,
    ai_story_options: { schema_version: 'ai_story.v1', [story_key]: BUILDERS[story_key](config, draft, addresses) },
    ...(showsPictures(config) &&
      draft.musicEnabled && { bg_sound_options: { audio_url: track?.audio_url, volume: draft.volume } }),
  };
  // The task's page tells by it what was given, and fills the form again.
  return { ...request, extra: JSON.stringify(request) };
}
