import { submitVideoTaskFromPending } from './submitVideoTaskFromPending';

const UPLOADED = { uploadedUrls: ['https://cdn.test/a.mp4'], extra: '{"duration":"00:07"}' };

it.each([
  [
    'with fingerprints',
    { ...UPLOADED, videoFingerprints: ['f'], params: { task_type: 3 } },
    { video_urls: UPLOADED.uploadedUrls, video_fingerprints: ['f'], extra: UPLOADED.extra, task_type: 3 },
  ],
  [
    'whose `params` replace its files and its `extra`',
    { ...UPLOADED, videoFingerprints: [], params: { task_type: 3, extra: '', video_urls: [] } },
    { video_urls: [], extra: '', task_type: 3 },
  ],
])('submits a task %s', async (_case, pending, body) => {
  const submit = jest.fn(async () => 'created');
  expect(await submitVideoTaskFromPending(pending, submit)).toBe('created');
  expect(submit).toHaveBeenCalledWith(body);
});
