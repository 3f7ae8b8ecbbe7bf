import { TASK_TYPES } from '../../packages/native-features/src/core/tools.ts';
import type { Api, Call } from '../api.ts';
import { assertValid, checkForm, type FilledForm, type Form, fileField, textField } from '../forms.ts';
import { sample } from '../samples.ts';
import { checkModelChoice } from './videoModels.ts';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = TASK_TYPES;
const MODES: number[] = [IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME];
export const isVideoGeneration = (taskType: number) => MODES.includes(taskType);

const CAMERAS = ['自动', '缓慢推进', '环绕主体', '固定机位'];

const getGenerationForm = (taskType: number): Form => ({
  input_parameters: [
    textField('prompt', '灵感描述'),
    textField('camera', '运镜方式', { value: CAMERAS[0], required: false, recommend_values: CAMERAS }),
    textField('origin', '来源', { value: 'app', is_show: false }),
  ],
  file_input_parameters: [
    ...(taskType === TEXT_TO_VIDEO ? [] : [fileField('image_urls', '参考图片', 'image', { multiple: true })]),
    fileField('audio_urls', '参考音频', 'audio', { required: false }),
  ],
});

export function checkGeneration(taskType: number, filled: FilledForm) {
  const { texts, files } = checkForm(getGenerationForm(taskType), filled);
  checkModelChoice(texts);
  const isComplete = taskType !== FIRST_LAST_FRAME || files.get('image_urls')?.length === 2;
  assertValid(isComplete, '请上传首帧和尾帧图片');
}

const listDirections = (call: Call) => [
  { title: '镜头推进', desc: '镜头缓慢向前推进，光影随之变化' },
  { title: '微风拂过', desc: '微风拂过，头发和衣角轻轻飘动' },
  { title: '环绕运镜', desc: '镜头绕着主体缓缓转动半圈' },
  // Brings pictures of its own, which take the place of the user's.
  {
    title: '湖上日落',
    desc: '夕阳慢慢沉入湖面，小船随着水波轻轻摇晃',
    reference_image_url: sample(call, 'lake.jpg'),
    first_frame_url: sample(call, 'lane.mp4.jpg'),
    last_frame_url: sample(call, 'lake.jpg'),
  },
];

type Example = { title: string; film: string; lastFrame: string; prompt: string; choices: { [field: string]: string } };

const EXAMPLES: Example[] = [
  {
    title: '山里的清晨',
    film: 'morning',
    lastFrame: 'lake.jpg',
    prompt: '清晨的山谷，薄雾慢慢散开，阳光越过山脊',
    choices: { model: '轻快 1.0', resolution: '480p', duration: '8', aspect_ratio: '16:9', camera: '缓慢推进' },
  },
  {
    title: '打盹的猫',
    film: 'nap',
    lastFrame: 'blink.mp4.jpg',
    prompt: '一只猫在窗边打盹，尾巴轻轻摆动',
    choices: { model: '精细 1.0', duration: '10' },
  },
  {
    title: '热汤面上桌',
    film: 'noodles',
    lastFrame: 'cake.jpg',
    prompt: '一碗热汤面端上木桌，热气升起，筷子夹起面条',
    choices: { model: '声画 1.0', video_size: '1080P', video_seconds: '6', video_ratio: '3:4' },
  },
  // Its model is no longer offered.
  {
    title: '雨巷',
    film: 'lane',
    lastFrame: 'lane.mp4.jpg',
    prompt: '雨后的小巷，灯笼一盏盏亮起',
    choices: { model: '旧版 1.0' },
  },
];

const listExamples = (call: Call) =>
  EXAMPLES.map(({ title, film, lastFrame, prompt, choices }, index) => ({
    ...{ id: index + 1, title, prompt },
    cover_url: sample(call, `${film}.mp4.jpg`),
    first_frame_url: sample(call, `${film}.mp4.jpg`),
    last_frame_url: sample(call, lastFrame),
    video_url: sample(call, `${film}.mp4`),
    ...choices,
  }));

/** What the pages offer that make a video from a text, pictures or two frames. */
export function registerVideoGeneration(api: Api) {
  api.get('/api/task/ai/video/gen/params', (call) => {
    const task_type = Number(call.query.task_type);
    return {
      task_type,
      prompt_config: { field: 'prompt', placeholder: '描述你想看到的画面' },
      templete_parameters: getGenerationForm(task_type),
      quick_option_list: listDirections(call),
      example_list: listExamples(call),
    };
  });
}
