import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Api, Call } from '../api.ts';
import { assertValid, checkForm, createFileField, createTextField, type FilledForm, type Form } from '../forms.ts';
import { getSampleUrl } from '../samples.ts';
import { checkModelSettings } from './videoModels.ts';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = TASK_TYPES;
const MODES: number[] = [IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME];
export const isVideoGeneration = (taskType: number) => MODES.includes(taskType);

const CAMERAS = ['自动', '缓慢推进', '环绕主体', '固定机位'];

const getGenerationForm = (taskType: number): Form => ({
  input_parameters: [
    createTextField('prompt', '灵感描述'),
    createTextField('camera', '运镜方式', { value: CAMERAS[0], required: false, recommend_values: CAMERAS }),
    createTextField('origin', '来源', { value: 'app', is_show: false }),
  ],
  file_input_parameters: [
    ...(taskType === TEXT_TO_VIDEO ? [] : [createFileField('image_urls', '参考图片', 'image', { multiple: true })]),
    createFileField('audio_urls', '参考音频', 'audio', { required: false }),
  ],
});

export function checkGeneration(taskType: number, filled: FilledForm) {
  const { texts, files } = checkForm(getGenerationForm(taskType), filled);
  checkModelSettings(texts);
  const isComplete = taskType !== FIRST_LAST_FRAME || files.get('image_urls')?.length === 2;
  assertValid(isComplete, '请上传首帧和尾帧图片');
}

const listQuickOptions = (call: Call) => [
  { title: '镜头推进', desc: '镜头缓慢向前推进，光影随之变化' },
  { title: '微风拂过', desc: '微风拂过，头发和衣角轻轻飘动' },
  { title: '环绕运镜', desc: '镜头绕着主体缓缓转动半圈' },
  // The images of this option replace the user's own.
  {
    title: '湖上日落',
    desc: '夕阳慢慢沉入湖面，小船随着水波轻轻摇晃',
    reference_image_url: getSampleUrl(call, 'lake.jpg'),
    first_frame_url: getSampleUrl(call, 'lane.mp4.jpg'),
    last_frame_url: getSampleUrl(call, 'lake.jpg'),
  },
];

type Example = {
  title?: string;
  video: string;
  lastFrame?: string;
  prompt?: string;
  settings?: { [field: string]: string };
};

const EXAMPLES: Example[] = [
  {
    title: '山里的清晨',
    video: 'morning',
    lastFrame: 'lake.jpg',
    prompt: '清晨的山谷，薄雾慢慢散开，阳光越过山脊',
    settings: { model: '轻快 1.0', resolution: '480p', duration: '8', aspect_ratio: '16:9', camera: '缓慢推进' },
  },
  {
    title: '打盹的猫',
    video: 'nap',
    lastFrame: 'blink.mp4.jpg',
    prompt: '一只猫在窗边打盹，尾巴轻轻摆动',
    settings: { model: '精细 1.0', duration: '10' },
  },
  {
    title: '热汤面上桌',
    video: 'noodles',
    lastFrame: 'cake.jpg',
    prompt: '一碗热汤面端上木桌，热气升起，筷子夹起面条',
    settings: { model: '声画 1.0', video_size: '1080P', video_seconds: '6', video_ratio: '3:4' },
  },
  // The model of this example no longer exists.
  {
    title: '雨巷',
    video: 'lane',
    lastFrame: 'lane.mp4.jpg',
    prompt: '雨后的小巷，灯笼一盏盏亮起',
    settings: { model: '旧版 1.0' },
  },
  // All optional fields are missing.
  { video: 'train' },
];

const listExamples = (call: Call) =>
  EXAMPLES.map(({ title, video, lastFrame, prompt, settings }, index) => ({
    id: index + 1,
    title,
    prompt,
    cover_url: getSampleUrl(call, `${video}.mp4.jpg`),
    ...(lastFrame && {
      first_frame_url: getSampleUrl(call, `${video}.mp4.jpg`),
      last_frame_url: getSampleUrl(call, lastFrame),
    }),
    video_url: getSampleUrl(call, `${video}.mp4`),
    ...settings,
  }));

/** Form, quick options and examples for videos from a text, an image or two frames. */
export function registerVideoGeneration(api: Api) {
  api.get('/api/task/ai/video/gen/params', (call) => {
    const task_type = Number(call.query.task_type);
    return {
      task_type,
      prompt_config: { field: 'prompt', placeholder: '描述你想看到的画面' },
      templete_parameters: getGenerationForm(task_type),
      quick_option_list: listQuickOptions(call),
      example_list: listExamples(call),
    };
  });
}
