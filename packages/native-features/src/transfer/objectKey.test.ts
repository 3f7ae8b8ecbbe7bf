import { writeFile } from '../../../../test/memoryFiles';
import { type BizType, buildObjectKey, getFileIdentity } from './objectKey';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

it('returns the same identity for a file, except in another session', async () => {
  writeFile('/cache/video.mp4', 'abc');
  const identify = (sessionId?: string) => getFileIdentity('file:///cache/video.mp4', 'video.mp4', sessionId);
  expect(await identify()).toEqual({ identity: '1hjjx73', size: '3' });
  expect((await identify('s2')).identity).not.toBe((await identify()).identity);
});

it('returns a random identity for a missing file', async () => {
  const { identity, size } = await getFileIdentity('/cache/none.mp4', 'none.mp4');
  expect(identity).toMatch(/^[0-9a-f-]{36}$/);
  expect(size).toBe('');
});

it.each<[string, BizType | undefined, string]>([
  ['video.mp4', undefined, 'resources/upload/2027-03-09/id.mp4'],
  ['face.JPG', 'avatar', 'resources/user/avatar/id.JPG'],
  ['recording', 'voice', 'resources/user/voice/id'],
  ['me.png?x=../..', 'digitalHuman', 'resources/user/digitalHuman/id'],
])('stores %s of the type %s as %s', (fileName, bizType, key) => {
  jest.useFakeTimers({ now: new Date(2027, 2, 9, 23, 59) });
  expect(buildObjectKey(fileName, 'id', bizType)).toBe(key);
  jest.useRealTimers();
});
