import type { AiComicConfig } from '../aiComicApi';
import { findProblem, getInitialForm, toImportInput } from './comicForm';

const INK = { name: '水墨', value: 'ink', image_url: 'https://cdn/ink.jpg', is_default: false };
const NEON = { name: '霓虹', value: 'neon', image_url: 'https://cdn/neon.jpg', is_default: true };
const CUSTOM = { name: '我的画风', value: 'own', image_url: '', is_default: false };
const REFERENCE_URL = 'https://cdn/mine.jpg';

const CONFIG: AiComicConfig = {
  steps: [],
  styles: [INK, CUSTOM, NEON],
  aspect_ratios: ['3:4', '1:1'],
  custom_style_reference_supported: true,
  novel_chapter_min_length: 5,
  novel_chapter_max_length: 8,
  novel_name_max_length: 3,
};
const FORM = { ...getInitialForm(CONFIG), chapter: '月下有人来' };

it('starts with the default style and the first ratio', () => {
  expect(getInitialForm(CONFIG)).toEqual({
    chapter: '',
    alias: '',
    ratio: '3:4',
    style: NEON.image_url,
    reference: '',
  });
  expect(getInitialForm({ ...CONFIG, styles: [CUSTOM, INK] }).style).toBe(INK.image_url);
});

it.each([
  ['is complete', {}, undefined],
  ['has spaces around a chapter of maximum length', { chapter: '\n　月下有人来又去了 \n' }, undefined],
  ['is one character short', { chapter: ' 月下有人　' }, '小说章节不能少于5字'],
  ['is one character too long', { chapter: '月下有人来又去了吗' }, '小说章节不能超过8字'],
  ['has a long alias', { alias: '青梧漫画' }, '小说名称不能超过3字'],
  ['has no style', { style: '' }, '请选择漫画画风'],
  ['has no ratio', { ratio: '' }, '请选择画幅比例'],
  ['has a style that is no longer offered', { style: 'https://cdn/old.jpg' }, '所选画风暂无可用图片'],
  ['has a style whose URL the service has signed again', { style: `${INK.image_url}?auth_key=1` }, undefined],
  ['has a custom style', { style: REFERENCE_URL, reference: REFERENCE_URL }, undefined],
])('checks a form that %s', (_case, changes, problem) => {
  expect(findProblem({ ...FORM, ...changes }, CONFIG)).toBe(problem);
});

it('uses the default limits of a chapter when the config has none', () => {
  const config = { ...CONFIG, novel_chapter_min_length: undefined, novel_chapter_max_length: undefined };
  expect(findProblem({ ...FORM, chapter: '' }, config)).toBeUndefined();
  expect(findProblem({ ...FORM, chapter: '月'.repeat(6001) }, config)).toBe('小说章节不能超过6000字');
});

const SUBMITTED = { aspect_ratio: '3:4', novel_name: '青梧', novel_text: '月下有人来' };

it.each([
  [
    'a style of the service and an unused reference image',
    { style: INK.image_url },
    [INK, CUSTOM],
    { ai_comic_style_name: '水墨', art_style: 'ink', style_image_url: INK.image_url },
  ],
  [
    'the custom style',
    { style: REFERENCE_URL },
    [INK, CUSTOM],
    {
      ai_comic_style_name: '我的画风',
      art_style: 'own',
      style_image_url: REFERENCE_URL,
      style_reference_urls: [REFERENCE_URL],
    },
  ],
  [
    'the custom style when the service has no name for it',
    { style: REFERENCE_URL },
    [INK],
    {
      ai_comic_style_name: '自定义画风',
      art_style: 'custom',
      style_image_url: REFERENCE_URL,
      style_reference_urls: [REFERENCE_URL],
    },
  ],
])('converts a form with %s to input and back', (_case, changes, styles, expected) => {
  const config = { ...CONFIG, styles };
  const input = toImportInput({ ...FORM, alias: ' 青梧 ', reference: REFERENCE_URL, ...changes }, config);
  expect(input).toEqual({ ...SUBMITTED, ...expected });
  expect(toImportInput(getInitialForm(config, input), config)).toEqual(input);
});

it('selects the previous style of a comic although its image has a new URL', () => {
  const input = toImportInput({ ...FORM, style: INK.image_url }, CONFIG);
  const styles = CONFIG.styles.map((style) => ({
    ...style,
    image_url: style.image_url && `${style.image_url}?sign=b`,
  }));
  expect(getInitialForm({ ...CONFIG, styles }, input).style).toBe(`${INK.image_url}?sign=b`);
});
