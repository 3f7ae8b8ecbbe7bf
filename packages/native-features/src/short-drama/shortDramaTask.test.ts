import { createInitialDraft } from './shortDramaTask';

it.each([
  ['an empty text', {}, { text: '', taskType: undefined }],
  ['the task type from the parameters', { clipType: '209' }, { text: '', taskType: 209 }],
  [
    'the text and task type of an example',
    { item: '{"prompt":"雨夜","clip_type":210}' },
    { text: '雨夜', taskType: 210 },
  ],
  ['an empty text when the example is invalid', { item: '{', clipType: '209' }, { text: '', taskType: 209 }],
])('starts with %s', (_case, params, expected) => {
  expect(createInitialDraft(params)).toMatchObject({ ...expected, attachments: [] });
});

it('starts with the summary of the task to retry', () => {
  const files = ['a', 'b'].map((id) => ({ id, uri: `https://cdn/${id}.jpg`, file_type: 'image' as const }));
  expect(createInitialDraft({}, { texts: { 创意描述: '图片2跳舞' }, files })).toMatchObject({
    text: '图片2跳舞',
    attachments: files,
  });
});
