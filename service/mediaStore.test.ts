import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { Readable } from 'node:stream';
import { openMediaStore } from './mediaStore';

const directory = mkdtempSync(path.join(tmpdir(), 'media-'));
afterAll(() => rmSync(directory, { recursive: true }));

it('does not replace an object with a different file', async () => {
  const { put, getChecksum } = openMediaStore(directory);
  const key = 'resources/user/voice/own.mp3';
  const upload = (content: string) => put(key, Readable.from([Buffer.from(content)]));
  const ownChecksum = await upload('own');
  await expect(upload('other')).rejects.toMatchObject({ statusCode: 409 });
  expect(await getChecksum(key)).toBe(ownChecksum);
  // The app repeats an upload if the response was lost.
  expect(await upload('own')).toBe(ownChecksum);
});
