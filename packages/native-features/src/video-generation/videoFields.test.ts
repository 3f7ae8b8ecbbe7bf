import type { VideoModelConfig } from '../video-models/videoModelApi';
import {
  buildSubmissionInputs,
  CLIP_TYPE_TO_TASK_TYPE,
  changeVideoField,
  createVideoForm,
  getFieldSections,
  switchVideoModel,
} from './videoFields';

const swift: VideoModelConfig = {
  model_name: 'swift',
  default_resolution: '720p',
  default_ratio: '9:16',
  resolution: ['720p'],
  resolution_config: [{ resolution: '720p', min_duration: 4, max_duration: 15, duration_step: 1, default_duration: 5 }],
};
const fine: VideoModelConfig = {
  model_name: 'fine',
  default_resolution: '1080p',
  default_ratio: 'adaptive',
  default_duration: 8,
  duration_field: 'seconds',
  ratio_field: 'shape',
  resolution_field: 'quality',
};
const models = [swift, fine, { ...swift, model_name: 'new' }];
const templateParams = [
  { field: 'style', title: '风格', value: '写实', is_show: true, recommend_values: ['写实', '动漫'] },
  { field: 'duration', title: '时长', value: '99', is_show: true },
  { field: 'image_urls', title: '图片', value: 'a.jpg', is_show: false },
  { field: 'avoid', title: '避免', value: '', is_show: false },
];
const form = createVideoForm(models, templateParams);
const prompt = { field: 'prompt', text: '' };
const send = (sent: typeof form, taskType: number = CLIP_TYPE_TO_TASK_TYPE.IMAGE_TO_VIDEO) =>
  buildSubmissionInputs(sent, prompt, taskType).map(({ field, value }) => `${field}=${value}`);

it('sends the values under the field names of the model', () => {
  const changed = changeVideoField(form, 'style', '动漫', true);
  const sent = 'prompt= model=swift duration=5 aspect_ratio=9:16 resolution=720p style=动漫 image_urls=a.jpg avoid=';
  expect(send(changed).join(' ')).toBe(sent);
  const sentToFine = 'prompt= model=fine seconds=8 shape=adaptive quality=1080p style=动漫 image_urls=a.jpg avoid=';
  expect(send(switchVideoModel(changed, 'fine', true)).join(' ')).toBe(sentToFine);
});

it('sends the first and last frame as files only', () => {
  expect(send(form, CLIP_TYPE_TO_TASK_TYPE.FIRST_LAST_FRAME)).not.toContain('image_urls=a.jpg');
});

it.each([
  ['keeps an edited duration', '12', true, '12'],
  ['resets an edited duration on a page that does not preserve it', '12', false, '5'],
])('a new model %s', (_case, duration, preserves, expected) => {
  const edited = changeVideoField(form, 'duration', duration, preserves);
  expect(switchVideoModel(edited, 'new', preserves).values.duration).toBe(expected);
});

it('treats the current duration as edited after the user selects it', () => {
  expect(changeVideoField(form, 'duration', '5', true).durationEdited).toBe(true);
  expect(changeVideoField(form, 'resolution', '720p', true).durationEdited).toBe(false);
});

it('lists the settings of the model before those of the template', () => {
  const onSelect = jest.fn();
  const sections = getFieldSections(form, onSelect);
  expect(sections.map(({ kind, selected }) => `${kind} ${selected}`)).toEqual([
    'resolution 720p',
    'ratio 9:16',
    'duration 5',
    'other 写实',
  ]);
  expect(sections[2]?.range?.max).toBe(15);
  sections[3]?.onSelect('动漫');
  expect(onSelect).toHaveBeenCalledWith('style', '动漫');
});
