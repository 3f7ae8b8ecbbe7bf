import { type PendingTask, useVideoTaskStore } from './useVideoTaskStore';

const PENDING: PendingTask = { uploadedUrls: ['https://cdn.test/a.mp4'], videoFingerprints: [], params: {}, extra: '' };
const store = () => useVideoTaskStore.getState();

it('keeps nothing of an earlier hand-off and does not touch the pending task', () => {
  store().setPendingTask(PENDING);
  store().setVideoTask({ videoUrls: ['a'], videoFingerprints: ['f'], params: { task_type: 4 }, extra: '{}' });
  store().setVideoTask({ videoUrls: ['b'], params: { task_type: 3 }, extra: '' });
  expect(store().getVideoTask()).toEqual({ videoUrls: ['b'], params: { task_type: 3 }, extra: '' });

  store().clearVideoTask();
  expect(store().getVideoTask()).toEqual({ videoUrls: [], params: {}, extra: '' });
  expect(store().getPendingTask()).toBe(PENDING);
});
