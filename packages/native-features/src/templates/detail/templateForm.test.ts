import type { AiTemplateDetail } from '../../core/api/templateApi';
import { type EnteredForms, fillForm, findFormProblem, getStartIndex, putFile, readTaskForm } from './templateForm';

const text = (field: string, value = '', required = true) => ({ field, title: field, value, required });
const files = (field: string, value: string[] = [], required = true) => ({
  ...{ field, title: field, value, required },
  file_type: 'image' as const,
});

const example = { video_url: '', thumb_url: '' };
const template: AiTemplateDetail = {
  task_type: 1,
  material_media: [
    example,
    { ...example, templete_parameters: { input_parameters: [text('name', '小雨')] } },
    { ...example, templete_parameters: { input_parameters: [] } },
  ],
  templete_parameters: {
    input_parameters: [text('name', '小满'), text('city')],
    file_input_parameters: [files('face', ['https://a/b.jpg'])],
  },
};
const entered = { name: '阿青', city: '苏州', face: [] };

const read = (mediaIndex: number, forms: EnteredForms) => {
  const form = fillForm(template, mediaIndex, forms);
  return [...form.texts, ...form.files].map(({ value }) => value);
};

it.each([
  ['what the template brings', 0, {}, ['小满', '', [{ id: 'face_0', uri: 'https://a/b.jpg' }]]],
  ['what the user has entered, also where they emptied a field', 0, { template: entered }, ['阿青', '苏州', []]],
  ['the template’s fields for an example without any', 2, { template: entered }, ['阿青', '苏州', []]],
  ['an example’s own text, whatever was written for the others', 1, { template: entered }, ['小雨']],
])('the form holds %s', (_case, mediaIndex, values, expected) => {
  expect(read(mediaIndex, values)).toEqual(expected);
});

it.each([
  ['no text field at all', [], [files('照片')], '模板参数配置错误'],
  ['blank texts before missing files', [text('名字', ' '), text('城市')], [files('照片')], '请填写名字、城市'],
  ['missing files', [text('名字', '小满')], [files('照片'), files('封面')], '请添加照片,封面'],
  ['files that are nowhere', [text('名字', '小满')], [files('照片', [''])], '文件路径无效，请重新选择文件'],
  ['only what may stay empty', [text('名字', '', false)], [files('照片', [], false)], undefined],
])('a form with %s', (_case, input_parameters, file_input_parameters, problem) => {
  const parameters = { input_parameters, file_input_parameters };
  expect(findFormProblem(fillForm({ ...template, templete_parameters: parameters }, 0, {}))).toBe(problem);
});

it('a task that is made anew brings its texts and files back to their fields', () => {
  const shown = { is_show: true };
  const parameters = {
    input_parameters: [{ ...text('name', '小满'), ...shown, title: '名字' }, text('style', '写实')],
    file_input_parameters: [
      { ...files('faces'), ...shown, multiple: true },
      { ...files('song'), ...shown, file_type: 'audio' as const },
      { ...files('cover'), ...shown },
    ],
  };
  const form = fillForm({ ...template, templete_parameters: parameters }, 0, {});
  const given = { 'https://a': 'image', 'https://b': 'image', 'https://c': 'audio' } as const;
  const told = Object.entries(given).map(([uri, file_type]) => ({ id: uri, uri, file_type }));
  expect(readTaskForm(form, { texts: { 名字: '阿青' }, files: told })).toEqual({
    name: '阿青',
    faces: [expect.objectContaining({ uri: 'https://a' }), expect.objectContaining({ uri: 'https://b' })],
    song: [expect.objectContaining({ uri: 'https://c' })],
  });
  expect(readTaskForm(form)).toEqual({});
});

it.each([
  ['in place of another', 1, 'x', 'axc'],
  ['at the end', 3, 'x', 'abcx'],
  ['that is there already', 0, 'c', 'cb'],
  ['in its own place', 1, 'b', 'abc'],
])('puts a file %s', (_case, place, id, expected) => {
  const list = [...'abc'].map((name) => ({ id: name, uri: name }));
  expect(
    putFile(list, place, { id, uri: id })
      .map((file) => file.id)
      .join(''),
  ).toBe(expected);
});

it.each([
  ['1', 1],
  ['5', 2],
  ['-1', 0],
  ['abc', 0],
  [undefined, 0],
])('the link to example %s of three opens %s', (given, expected) => {
  expect(getStartIndex(given, 3)).toBe(expected);
});
