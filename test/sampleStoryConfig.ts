import type { StoryConfig } from '../packages/native-features/src/ai-story/storyApi';
import { STORY_TASK_TYPES, type StoryKey } from '../packages/native-features/src/core/tools';

const limit = { max_length: 20, count_rule: 'non_whitespace_unicode', required: true };
const size = { ratio: ['9:16', '16:9'], is_default: false };

/** Contains every option that this kind of story supports. */
export const sampleStoryConfig = (story_key: StoryKey): StoryConfig => ({
  story_key,
  task_type: STORY_TASK_TYPES[story_key],
  enabled: true,
  sort_order: 0,
  display_name: '故事',
  description_limit: limit,
  reference_config: { enabled: true, max_count: 2, max_size_bytes: 0 },
  hot_case: [],
  ...(['wedding', 'couple', 'children_education', 'idiom'].includes(story_key) && {
    video_config: {
      required: true,
      default_options: { model: 'swift', resolution: '720p', ratio: '9:16', duration_seconds: 10 },
      model: [
        {
          model: 'swift',
          display_name: '轻快',
          is_default: true,
          resolution: [
            { ...size, resolution: '720p', duration_seconds: [5, '10'] },
            { ...size, resolution: '1080p', duration_seconds: [5] },
          ],
        },
        {
          model: 'fine',
          display_name: '精细',
          is_default: false,
          resolution: [
            { ...size, resolution: '2k', duration_seconds: [10] },
            { ratio: ['3:4'], is_default: true, resolution: '4k', duration_seconds: ['15'] },
          ],
        },
      ],
    },
  }),
  ...(['history', 'folk'].includes(story_key) && {
    image_config: {
      default_options: { resolution: '1080p', ratio: '9:16' },
      default_target_seconds: 60,
      resolution: [{ resolution: '1080p', ratio: ['9:16'] }],
      target_duration_seconds: [30, 60],
    },
  }),
  ...(story_key === 'life_copy' && {
    life_copy_config: {
      keyword_limit: { ...limit, max_length: 4 },
      source_text_limit: { ...limit, max_length: 5 },
      visual_styles: [
        { style_name: '水墨', image_url: 'https://cdn.test/ink.jpg' },
        { style_id: 'cartoon', style_name: '卡通', image_url: 'https://cdn.test/cartoon.jpg', description: '明快' },
      ],
    },
  }),
  ...(story_key === 'children_education' && {
    children_education_config: {
      voice: ['a', 'b'].map((voice_id) => ({
        voice_id,
        display_name: '',
        audition_url: '',
        is_default: voice_id === 'b',
      })),
      subtitle_style: [
        { display_name: '无字幕', font_color: '#000', font_file_url: '', font_icon_url: '', is_default: false },
        { display_name: '白', font_color: '#fff', font_file_url: '', font_icon_url: '', is_default: true },
      ],
      subtitle_position: [
        { value: 'top', display_name: '顶部', is_default: false },
        { value: 'bottom', display_name: '底部', is_default: true, y_ratio: 0.9 },
      ],
      default_font_size_px: 30,
      min_font_size_px: 20,
      max_font_size_px: 40,
      subtitle_background_image_urls: {},
    },
  }),
  ...(['wedding', 'couple'].includes(story_key) && {
    bgm_config: {
      default_volume: 0.3,
      track: [
        { track_id: 'calm', display_name: '', audio_url: 'https://cdn.test/calm.mp3' },
        { track_id: 'wind', display_name: '', audio_url: 'https://cdn.test/wind.mp3' },
        { track_id: 'lost', display_name: '', audio_url: '' },
      ],
    },
  }),
});
