import { toPendingTask } from './pendingTask';

const FILE = 'file:///a.mp4';
const WEB = 'https://h/b.mp4';
const upload = (fingerprint: string) => new Map([[FILE, { url: 'https://cdn/a.mp4', fingerprint }]]);

it.each([
  ['of the upload and of the hand-off', upload('f1'), ['old', 'f2'], ['f1', 'f2']],
  ['of the upload only', upload('f1'), undefined, ['f1', '']],
  ['not at all', upload(''), ['old'], []],
])('fingerprints are known %s', (_case, stored, videoFingerprints, expected) => {
  const handOff = {
    videoUrls: [FILE, WEB],
    videoFingerprints,
    params: { task_type: 4 },
    extra: '{"duration":"00:08"}',
  };
  expect(toPendingTask(handOff, stored)).toEqual({
    uploadedUrls: ['https://cdn/a.mp4', WEB],
    videoFingerprints: expected,
    params: handOff.params,
    extra: handOff.extra,
  });
});
