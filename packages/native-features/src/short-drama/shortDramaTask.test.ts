import { startDraft } from './shortDramaTask';

const picture = { id: '1', uri: 'https://cdn/a.jpg', filename: 'a.jpg', file_type: 'image' };
const taskExtra = JSON.stringify({
  创意描述: '图片1跳舞',
  files: [{ ...picture, id: '2', uri: 'file:///private.jpg' }, picture, { ...picture, file_type: 'text' }],
});

it.each([
  ['nothing', {}, { text: '', taskType: undefined }],
  ['the tool that a tile names', { clipType: '209' }, { text: '', taskType: 209 }],
  [
    'an example, and the tool it was made with',
    { item: '{"prompt":"雨夜","clip_type":210}' },
    { text: '雨夜', taskType: 210 },
  ],
  ['no broken example', { item: '{', clipType: '209' }, { text: '', taskType: 209 }],
])('starts with %s', (_case, params, expected) => {
  expect(startDraft(params)).toMatchObject({ ...expected, attachments: [] });
});

it('starts with a task that has failed, but with no file of the phone that a link names', () => {
  const { text, attachments } = startDraft({ taskExtra });
  expect(text).toBe('图片1跳舞');
  expect(attachments).toEqual([expect.objectContaining({ ...picture, displayName: '图片1' })]);
});
