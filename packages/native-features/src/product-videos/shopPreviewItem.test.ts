import { buildShopPreviewItemParam, parseShopPreviewItem } from './shopPreviewItem';

it.each([
  ['comes from the route parameter', { clip_type: 225 }, '208', 208],
  ['comes from the example if the parameter is not a number', { clip_type: 225 }, 'x', 225],
  ['comes from the example if there is no parameter', { clipType: '212' }, undefined, 212],
  ['is 0 if unknown', { clip_type: 'x' }, '0', 0],
])('the task type of an example %s', (_case, example, taskType, expected) => {
  expect(parseShopPreviewItem(JSON.stringify(example), taskType).effectiveClipType).toBe(expected);
});

it.each([undefined, '', '{"video', 'null', '[1]', '7'])('reads %p as an empty example', (item) => {
  expect(parseShopPreviewItem(item)).toMatchObject({ video_url: '', id: '', prompt: '', effectiveClipType: 0 });
});

it('reads the field names of a replicated video', () => {
  const replicated = {
    id: 42,
    title: 7,
    video_url: '',
    replicate_video_url: 'unread.mp4',
    replicate_video_cover_url: 'new.jpg',
    original_video_url: 'old.mp4',
    original_video_cover_url: null,
  };
  expect(parseShopPreviewItem(JSON.stringify(replicated))).toMatchObject({
    id: 42,
    title: '7',
    video_url: '',
    cover_url: 'new.jpg',
    reference_video: 'old.mp4',
    reference_video_cover: '',
  });
});

it('returns the original text of an example, or builds one', () => {
  const item = '{"clip_type":225,"unread":true}';
  expect(buildShopPreviewItemParam(item, parseShopPreviewItem(item, '208'))).toBe(item);
  expect(buildShopPreviewItemParam('', parseShopPreviewItem('', '208'))).toBe(
    '{"video_url":"","cover_url":"","title":"","id":"","prompt":"","product_image":"","reference_video":"","reference_video_cover":"","clip_type":208,"icon_name":""}',
  );
});
