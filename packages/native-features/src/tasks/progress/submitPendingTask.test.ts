/*
 * Checks what the store holds after a submission, whatever submitPendingTask returns or throws.
 * Each case starts again from the same pending object and is compared by identity.
 */
import { configure } from '../../core/config';
import { type PendingTask, useVideoTaskStore } from '../../creation/useVideoTaskStore';
import { submitPendingTask } from './submitPendingTask';

const PENDING: PendingTask = {
  uploadedUrls: ['https://cdn.test/a.mp4'],
  videoFingerprints: [],
  params: { task_type: 4 },
  extra: '',
};
const store = () => useVideoTaskStore.getState();

/** Submits it while the service gives that answer. */
async function submit(answer: () => Promise<unknown>) {
  configure({ taskProgress: { createTaskApi: answer as never } });
  store().setPendingTask(PENDING);
  // A refusal rejects here. It is swallowed because only the store matters to these cases.
  await submitPendingTask(PENDING).catch(() => {});
  return store().getPendingTask();
}

const NEXT = { ...PENDING, extra: '{}' };

// In the last row the setter returns nothing, so `??` goes on to the answer. The finished
// submission must then leave NEXT alone.
it.each([
  ['makes it', async () => ({ data: { task_id: '7' } }), null],
  ['makes nothing', async () => ({ data: {} }), PENDING],
  ['refuses', () => Promise.reject({ code: 500 }), PENDING],
  ['is handed the next one meanwhile', async () => store().setPendingTask(NEXT) ?? { data: { task_id: '7' } }, NEXT],
])('what is pending after the service %s', async (_case, answer, pending) => {
  expect(await submit(answer)).toBe(pending);
});
