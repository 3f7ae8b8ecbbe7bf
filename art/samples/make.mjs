/**
 * Makes the photos, films and sounds with which the browser's album starts, in public/samples. The results are
 * committed.
 *
 *   node art/samples/make.mjs         makes everything
 *   node art/samples/make.mjs train   makes the files whose name contains "train"
 */
import { writeFile } from 'node:fs/promises';
import path from 'node:path';
import { makeFiles, makeFilm, makePhoto, makeSound } from './encode.mjs';
import { films } from './films.mjs';
import { photos } from './photos.mjs';
import { sounds } from './sounds.mjs';

const TARGET = path.join(import.meta.dirname, '../../public/samples');

await makeFiles(TARGET, makeFilm, films);
await makeFiles(TARGET, makePhoto, photos);
await makeFiles(TARGET, makeSound, sounds);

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
  ...films.map((film) => describe('video', film)),
  ...photos.map((photo) => describe('image', photo)),
  ...sounds.map((sound) => describe('audio', sound)),
];
await writeFile(path.join(TARGET, 'index.json'), `${JSON.stringify(index, null, 2)}\n`);
