/*
 * Tells the app which video models there are and which fields and examples a generation page
 * shows. Both answers depend on the `task_type` in the query: it adds regions and languages to the
 * first, and decides about the picture field in the second. The examples name their model by
 * `model_name`, so a renamed model must be changed there too.
 */
import type { Api, Call } from '../api.ts';
import { sample } from '../samples.ts';

const IMAGE_TO_VIDEO = 170;
const TEXT_TO_VIDEO = 171;
/** Tools that make videos for other countries. */
const TRANSLATING = [212, 225];

/**
 * The span of lengths allowed at one resolution, in whole steps from 4 up to the given maximum.
 */
const seconds = (resolution: string, max_duration: number) => ({
  resolution,
  min_duration: 4,
  max_duration,
  duration_step: 1,
  default_duration: 5,
});

/**
 * The two models describe their lengths differently. The first gives a span for each resolution,
 * with numbers; the second gives a fixed list of strings for all resolutions, and its default is a
 * string too. Code that reads them has to handle both forms.
 */
const MODELS = [
  {
    model_name: 'local-swift',
    show_model_name: '轻快',
    model_desc: '出片快，适合日常创作',
    is_default: true,
    default_resolution: '720p',
    default_ratio: '9:16',
    default_duration: 5,
    default_video_count: 1,
    resolution: ['480p', '720p'],
    aspect_ratio: ['9:16', '16:9', '1:1'],
    video_count: [1, 2, 3, 4],
    resolution_config: [seconds('480p', 15), seconds('720p', 12)],
    reference_audio: false,
  },
  {
    model_name: 'local-fine',
    show_model_name: '精细',
    model_desc: '画面细腻，可参考声音',
    is_default: false,
    default_resolution: '1080p',
    default_ratio: 'adaptive',
    default_duration: '5',
    default_video_count: 1,
    resolution: ['720p', '1080p'],
    aspect_ratio: ['adaptive', '9:16', '16:9'],
    duration: ['5', '10'],
    video_count: [1, 2],
    reference_audio: true,
  },
];

const REGIONS = [
  { name: '中国', code: 'CN', is_default: true },
  { name: '泰国', code: 'TH', is_default: false },
  { name: '美国', code: 'US', is_default: false },
];
const LANGUAGES = [
  { name: '中文', is_default: true },
  { name: '泰语', is_default: false },
  { name: '英语', is_default: false },
];

/**
 * A field starts out visible and with an empty list as its value, even where `multiple` is false.
 */
const fileField = (field: string, title: string, file_type: string, multiple: boolean, required: boolean) => ({
  ...{ field, title, file_type, multiple, required },
  value: [],
  is_show: true,
});

function generationParams(call: Call) {
  const task_type = Number(call.query.task_type);
  // Image to video takes a single picture, and other types take several. For text to video the
  // field is built but left out below, so only the optional sound remains.
  const images = fileField('image_urls', '参考图片', 'image', task_type !== IMAGE_TO_VIDEO, true);
  return {
    task_type,
    prompt_config: { field: 'prompt', placeholder: '描述你想看到的画面' },
    templete_parameters: {
      input_parameters: [{ field: 'prompt', title: '灵感描述', value: '', required: true, is_show: true }],
      file_input_parameters: [
        ...(task_type === TEXT_TO_VIDEO ? [] : [images]),
        fileField('audio_urls', '参考声音', 'audio', false, false),
      ],
    },
    quick_option_list: [
      { title: '镜头推进', desc: '镜头缓慢向前推进，光影随之变化' },
      { title: '微风拂过', desc: '微风拂过，头发和衣角轻轻飘动' },
      { title: '环绕运镜', desc: '镜头绕着主体缓缓转动半圈' },
    ],
    example_list: [
      {
        id: 1,
        title: '山里的清晨',
        cover_url: sample(call, 'morning.mp4.jpg'),
        first_frame_url: sample(call, 'morning.mp4.jpg'),
        last_frame_url: sample(call, 'lake.jpg'),
        video_url: sample(call, 'morning.mp4'),
        prompt: '清晨的山谷，薄雾慢慢散开，阳光越过山脊',
        model: 'local-swift',
      },
      {
        id: 2,
        title: '打盹的猫',
        cover_url: sample(call, 'nap.mp4.jpg'),
        first_frame_url: sample(call, 'nap.mp4.jpg'),
        last_frame_url: sample(call, 'nap.mp4.jpg'),
        video_url: sample(call, 'nap.mp4'),
        prompt: '一只猫在窗边打盹，尾巴轻轻摆动',
        model: 'local-fine',
      },
    ],
  };
}

/** The models that make videos, and what their pages offer. */
export function registerVideoModels(api: Api) {
  // For other task types the condition is false, and spreading false adds nothing, so the two keys
  // are absent rather than empty.
  api.get('/api/task/video/model/config', ({ query }) => ({
    video_model_config: MODELS,
    ...(TRANSLATING.includes(Number(query.task_type)) && { region_config: REGIONS, language_config: LANGUAGES }),
  }));
  api.get('/api/task/ai/video/gen/params', generationParams);
}
