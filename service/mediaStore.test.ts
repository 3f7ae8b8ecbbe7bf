import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { Readable } from 'node:stream';
import { openMediaStore } from './mediaStore';

const directory = mkdtempSync(path.join(tmpdir(), 'media-'));
afterAll(() => rmSync(directory, { recursive: true }));

it('nobody puts another file where somebody’s lies', async () => {
  const { put, checksumOf } = openMediaStore(directory);
  const key = 'resources/user/voice/own.mp3';
  const send = (content: string) => put(key, Readable.from([Buffer.from(content)]));
  const own = await send('own');
  await expect(send('other')).rejects.toMatchObject({ statusCode: 409 });
  expect(await checksumOf(key)).toBe(own);
  // An upload whose answer got lost is sent once more.
  expect(await send('own')).toBe(own);
});
