import { sampleStoryConfig } from '../../../../test/sampleStoryConfig';
import type { StoryKey } from '../core/tools';
import { initialStoryDraft, type StoryDraft } from './storyDraft';
import { validateStory } from './validateStory';

const images = ['a', 'b', 'c'].map((id) => ({ id, uri: `file:///${id}.jpg` }));
const video = { model: 'swift', resolution: '720p', ratio: '9:16', duration_seconds: 10 };
const subtitle = { position: 'top', font_size_px: 40, font_color: '#000' };

it.each<[StoryKey, Partial<StoryDraft>, string | undefined]>([
  ['idiom', {}, undefined],
  ['idiom', { text: '  \n ' }, '请填写故事描述'],
  ['idiom', { text: `${'😀 '.repeat(20)}` }, undefined],
  ['idiom', { text: '守'.repeat(21) }, '故事描述超出 20 字，请缩短后生成'],
  ['idiom', { text: '', imagesPending: true }, '正在读取参考图，请稍候'],
  ['idiom', { video: undefined }, '视频参数尚未就绪'],
  ['idiom', { video: { ...video, duration_seconds: 15 } }, '请重新选择视频参数'],
  ['wedding', {}, '请上传至少1张参考图片'],
  ['wedding', { images }, '最多上传2张图片'],
  ['wedding', { images: images.slice(1) }, undefined],
  ['wedding', { images: images.slice(1), trackId: 'lost' }, '请选择背景音乐'],
  ['wedding', { images: images.slice(1), trackId: 'lost', musicEnabled: false }, undefined],
  ['life_copy', { keyword: '', text: '' }, '请填写关键词'],
  ['life_copy', { styleIndex: 2 }, '请选择画风'],
  ['life_copy', { text: '那年夏天的风' }, '文案超出 5 字，请缩短后生成'],
  ['history', { image: { resolution: '1080p', ratio: '1:1' } }, '请选择图片参数'],
  ['history', { targetDuration: '' }, '请选择目标时长'],
  ['children_education', { subtitle }, undefined],
  ['children_education', { voiceId: 'c' }, '请选择配音'],
  ['children_education', { subtitle: { ...subtitle, font_size_px: 41 } }, '请重新选择字幕参数'],
])('validates a story: %s with %j returns %s', (key, changes, problem) => {
  const config = sampleStoryConfig(key);
  const draft = { ...initialStoryDraft(config), text: '从前', keyword: '远方', ...changes };
  expect(validateStory(config, draft)).toBe(problem);
});
