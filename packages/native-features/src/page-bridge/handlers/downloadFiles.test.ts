import { storedFiles, webResponses, writeFile } from '../../../../../test/memoryFiles';
import { downloadFiles } from './downloadFiles';

jest.mock('platform/src/files/files', () => require('../../../../../test/memoryFiles'));

const LARGE_FILE = new Uint8Array(90_000_000);

it('removes the oldest downloads when the folder is full', async () => {
  for (const day of [1, 3, 2]) writeFile(`/documents/downloads/${day}.mp4`, LARGE_FILE, day);
  writeFile('/documents/own.mp4', 'the user’s', 0);
  webResponses.set('https://shop.test/new.mp4', LARGE_FILE);
  expect(await downloadFiles(['https://shop.test/new.mp4'], 'file')).toMatchObject({ success: 1 });
  const remaining = [...storedFiles.keys()].sort();
  expect(remaining).toEqual([
    '/documents/downloads/3.mp4',
    expect.stringMatching(/downloads\/new\.mp4_/),
    '/documents/own.mp4',
  ]);
});
