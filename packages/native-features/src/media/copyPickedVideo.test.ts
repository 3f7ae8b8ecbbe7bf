import { files, writeFile } from '../../../../test/memoryFiles';
import { copyPickedVideo } from './copyPickedVideo';

jest.mock('platform/src/files/files', () => require('../../../../test/memoryFiles'));

const VIDEO = 'file:///album/a.mp4';

it('returns the original only while there is no space for a copy', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(files, 'copy').mockRejectedValueOnce(new Error('No space left on device'));
  writeFile('/album/a.mp4', 'video');
  expect(await copyPickedVideo(VIDEO)).toBe(VIDEO);

  const copy = await copyPickedVideo(VIDEO);
  expect(copy).toMatch(/^file:\/\/\/cache\//);
  expect(await copyPickedVideo(VIDEO)).toBe(copy);
});

it('rejects when the original can’t be read either', async () => {
  await expect(copyPickedVideo('file:///album/none.mp4')).rejects.toThrow('输入文件不存在');
});
