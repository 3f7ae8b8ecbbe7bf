import { configure } from '../../core/config';
import { readTaskResult, type VideoResultParams } from './taskResult';

beforeAll(() => configure({ videoResult: { submitCommentApi: async () => {}, onPromote() {} } }));

it.each([
  ['["a","","b"]', ['a', 'b']],
  ['https://cdn.test/a.jpg', ['https://cdn.test/a.jpg']],
  ['{"a":1}', ['{"a":1}']],
  [undefined, []],
])('reads the image list %j', (image_list, images) => {
  expect(readTaskResult({ work_collection_type: '2', image_list }).images).toEqual(images);
  expect(readTaskResult({ work_collection_type: '1', image_list }).images).toBeUndefined();
});

it.each<[VideoResultParams, boolean, boolean]>([
  [{ video_id: '5', promote_url: 'p' }, true, true],
  [{ video_id: '0', orvoPromotion: 'false', promote_url: 'p' }, false, false],
  [{ video_id: '0', list_source: '1', orvoPromotion: 'true' }, true, true],
  [{}, false, false],
])('for %j returns canRate %s, canPromote %s', (params, canRate, canPromote) => {
  expect(readTaskResult(params)).toMatchObject({ canRate, canPromote });
});

it('reads the result from the task', () => {
  const task = { task_type: 10, video_list: ['v', 'w'], feature_data: [{ platform: 'bilibili' }], extra: 'null' };
  expect(readTaskResult({ task_id: '7' }, task)).toMatchObject({
    taskId: '7',
    taskType: 10,
    source: 'v',
    images: undefined,
    isEmpty: false,
    from: 'realDownload',
    headers: { Referer: expect.any(String) },
  });
  const images = { work_collection_type: 2, image_list: ['a', ''] };
  expect(readTaskResult({}, images)).toMatchObject({ images: ['a'], isEmpty: false });
  // The service can leave out the type of the result.
  expect(readTaskResult({}, { image_list: ['a'] }).images).toEqual(['a']);
  expect(readTaskResult({}, { image_list: ['a'], video_list: ['v'] })).toMatchObject({
    images: undefined,
    source: 'v',
  });
});
