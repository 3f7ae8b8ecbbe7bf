import type { PickedMediaAsset } from '../media/mediaKinds';
import type { GenerationConfig } from './generationConfig';
import type { Material } from './generationForm';
import { buildGenerationHandOff, findGenerationProblem } from './generationTask';
import { CLIP_TYPE_TO_TASK_TYPE, changeVideoField, createVideoForm } from './videoFields';

const { IMAGE_TO_VIDEO, TEXT_TO_VIDEO, FIRST_LAST_FRAME } = CLIP_TYPE_TO_TASK_TYPE;

const range = { resolution: '720p', min_duration: 5, max_duration: 11, duration_step: 2 };
const models = [
  { model_name: 'plain', default_resolution: '720p', resolution_config: [range] },
  { model_name: 'Seedance1.5-pro', default_duration: 15, reference_audio: true },
];
const style = { field: 'style', title: '风格', required: true };
const video = createVideoForm(models, [{ ...style, value: '写实' }]);
const videoWithAudio = createVideoForm(models.slice(1), []);
const config: GenerationConfig = {
  taskType: 170,
  promptField: 'prompt',
  examples: [],
  directions: [],
  video,
  audioField: { field: 'sound', title: '参考音频', file_type: 'audio', required: true },
};

const first = { id: '1', uri: 'file:///first.jpg' };
const last = { id: '2', uri: 'https://a/last.jpg' };
const audio = { id: '3', uri: 'file:///rain.mp3' } as PickedMediaAsset;
const none: Material = { images: [], lastFrame: [] };
const both: Material = { images: [first], lastFrame: [last], audio };

it.each([
  ['a too long text first', IMAGE_TO_VIDEO, video, '字'.repeat(2001), none, '描述超出2000字，请缩短后生成'],
  ['a missing image before a missing text', IMAGE_TO_VIDEO, video, ' ', none, '请上传图片'],
  ['a missing first frame', FIRST_LAST_FRAME, video, '', none, '请上传首帧图片'],
  ['a missing last frame', FIRST_LAST_FRAME, video, '', { ...none, images: [first] }, '请上传尾帧图片'],
  ['a blank text', TEXT_TO_VIDEO, video, ' \n', none, '请填写灵感描述'],
  ['an empty required field', TEXT_TO_VIDEO, createVideoForm(models, [style]), '猫', none, '请填写风格'],
  ['a missing audio file', TEXT_TO_VIDEO, videoWithAudio, '猫', none, '请上传参考音频'],
  [
    'a duration between two steps',
    TEXT_TO_VIDEO,
    { ...video, values: { ...video.values, duration: '6' } },
    '猫',
    none,
    '请选择当前分辨率支持的视频时长',
  ],
  ['an unsupported duration', TEXT_TO_VIDEO, videoWithAudio, '猫', both, 'seedance1.5不支持生成15秒视频'],
  ['nothing if the form is complete', TEXT_TO_VIDEO, video, '字'.repeat(2000), none, undefined],
  ['nothing if both frames are set', FIRST_LAST_FRAME, video, '猫', both, undefined],
])('reports %s', (_case, taskType, form, prompt, material, problem) => {
  expect(findGenerationProblem(taskType, config, form, prompt, material)).toBe(problem);
});

it.each([
  ['the first frame before the last one', FIRST_LAST_FRAME, video, [first.uri, last.uri]],
  ['no image for 文生视频', TEXT_TO_VIDEO, video, []],
  [
    'the audio file for a model that uses it',
    TEXT_TO_VIDEO,
    changeVideoField(videoWithAudio, 'duration', '5', true),
    [audio.uri],
  ],
])('sends %s', (_case, taskType, form, files) => {
  expect(buildGenerationHandOff(taskType, config, form, '猫', both).videoUrls).toEqual(files);
});
