import { toPendingTask } from './pendingTask';

const FILE = 'file:///a.mp4';
const WEB_URL = 'https://h/b.mp4';
const createUploads = (fingerprint: string) => new Map([[FILE, { url: 'https://cdn/a.mp4', fingerprint }]]);

it.each([
  ['the upload and the hand-off', createUploads('f1'), ['old', 'f2'], ['f1', 'f2']],
  ['the upload only', createUploads('f1'), undefined, ['f1', '']],
  ['neither', createUploads(''), ['old'], []],
])('copies the fingerprints of %s', (_case, uploads, videoFingerprints, expected) => {
  const handOff = {
    videoUrls: [FILE, WEB_URL],
    videoFingerprints,
    params: { task_type: 4 },
    extra: '{"duration":"00:08"}',
  };
  expect(toPendingTask(handOff, uploads)).toEqual({
    uploadedUrls: ['https://cdn/a.mp4', WEB_URL],
    videoFingerprints: expected,
    params: handOff.params,
    extra: handOff.extra,
  });
});
