import type { AiComicConfig } from '../aiComicApi';
import { findProblem, startForm, toImportInput } from './comicForm';

const INK = { name: '水墨', value: 'ink', image_url: 'https://cdn/ink.jpg', is_default: false };
const NEON = { name: '霓虹', value: 'neon', image_url: 'https://cdn/neon.jpg', is_default: true };
const OWN = { name: '我的画风', value: 'own', image_url: '', is_default: false };
const PICTURE = 'https://cdn/mine.jpg';

const CONFIG: AiComicConfig = {
  steps: [],
  styles: [INK, OWN, NEON],
  aspect_ratios: ['3:4', '1:1'],
  custom_style_reference_supported: true,
  novel_chapter_min_length: 5,
  novel_chapter_max_length: 8,
  novel_name_max_length: 3,
};
const FORM = { ...startForm(CONFIG), chapter: '月下有人来' };

it('starts with the usual style and the first ratio', () => {
  expect(startForm(CONFIG)).toEqual({ chapter: '', alias: '', ratio: '3:4', style: NEON.image_url, reference: '' });
  expect(startForm({ ...CONFIG, styles: [OWN, INK] }).style).toBe(INK.image_url);
});

it.each([
  ['is complete', {}, undefined],
  ['has blanks around a chapter of full length', { chapter: '\n　月下有人来又去了 \n' }, undefined],
  ['is one character short', { chapter: ' 月下有人　' }, '小说章节不能少于5字'],
  ['is one character too long', { chapter: '月下有人来又去了吗' }, '小说章节不能超过8字'],
  ['has a long alias', { alias: '青梧漫画' }, '小说名称不能超过3字'],
  ['has no style', { style: '' }, '请选择漫画画风'],
  ['has no ratio', { ratio: '' }, '请选择画幅比例'],
  ['has a style that is gone', { style: 'https://cdn/old.jpg' }, '所选画风暂无可用图片'],
  ['has an own style', { style: PICTURE, reference: PICTURE }, undefined],
])('a form that %s', (_case, changes, problem) => {
  expect(findProblem({ ...FORM, ...changes }, CONFIG)).toBe(problem);
});

it('asks for no length that the service leaves open, but sends nothing that the field marks', () => {
  const open = { novel_chapter_min_length: undefined, novel_chapter_max_length: undefined };
  expect(findProblem({ ...FORM, chapter: '' }, { ...CONFIG, ...open })).toBeUndefined();
  const long = { ...FORM, chapter: '月'.repeat(6001) };
  expect(findProblem(long, { ...CONFIG, ...open })).toBe('小说章节不能超过6000字');
});

const SENT = { aspect_ratio: '3:4', novel_name: '青梧', novel_text: '月下有人来' };

it.each([
  [
    'a style on offer, with an own picture at hand',
    { style: INK.image_url },
    [INK, OWN],
    { ai_comic_style_name: '水墨', art_style: 'ink', style_image_url: INK.image_url },
  ],
  [
    'the own style',
    { style: PICTURE },
    [INK, OWN],
    { ai_comic_style_name: '我的画风', art_style: 'own', style_image_url: PICTURE, style_reference_urls: [PICTURE] },
  ],
  [
    'the own style where the service has no name for it',
    { style: PICTURE },
    [INK],
    {
      ai_comic_style_name: '自定义画风',
      art_style: 'custom',
      style_image_url: PICTURE,
      style_reference_urls: [PICTURE],
    },
  ],
])('sends %s, and starts from that again', (_case, changes, styles, expected) => {
  const config = { ...CONFIG, styles };
  const input = toImportInput({ ...FORM, alias: ' 青梧 ', reference: PICTURE, ...changes }, config);
  expect(input).toEqual({ ...SENT, ...expected });
  expect(toImportInput(startForm(config, input), config)).toEqual(input);
});
