/**
 * Creates the photos, videos and audio files that the browser's photo album contains at the start, in public/samples.
 * The results are committed.
 *
 *   node art/samples/make.mjs         creates all files
 *   node art/samples/make.mjs train   creates the files whose name contains "train"
 */
import { writeFile } from 'node:fs/promises';
import path from 'node:path';
import { albumVideos } from './albumVideos.mjs';
import { albumAudio } from './audio.mjs';
import { createAudio, createFiles, createPhoto, createVideo } from './encode.mjs';
import { photos } from './photos.mjs';

const TARGET = path.join(import.meta.dirname, '../../public/samples');

await createFiles(TARGET, createVideo, albumVideos);
await createFiles(TARGET, createPhoto, photos);
await createFiles(TARGET, createAudio, albumAudio);

const describe = (mediaType, { file, filename, album, width = 0, height = 0, seconds = 0 }) => ({
  file,
  filename,
  album,
  mediaType,
  width,
  height,
  duration: seconds,
});
const index = [
  ...albumVideos.map((video) => describe('video', video)),
  ...photos.map((photo) => describe('image', photo)),
  ...albumAudio.map((audio) => describe('audio', audio)),
];
await writeFile(path.join(TARGET, 'index.json'), `${JSON.stringify(index, null, 2)}\n`);
