import { startDraft } from './shortDramaTask';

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

it('starts with what the service tells of a former task', () => {
  const files = ['a', 'b'].map((id) => ({ id, uri: `https://cdn/${id}.jpg`, file_type: 'image' as const }));
  expect(startDraft({}, { texts: { 创意描述: '图片2跳舞' }, files })).toMatchObject({
    text: '图片2跳舞',
    attachments: files,
  });
});
