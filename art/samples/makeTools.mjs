/**
 * Makes what the tools show and play before anything is made: in public/samples/tools, and the comparison pictures in
 * the package. Voices need the program espeak-ng. The results are committed.
 *
 *   node art/samples/makeTools.mjs          makes everything
 *   node art/samples/makeTools.mjs voices   makes the files whose name contains "voices"
 */
import { execFileSync } from 'node:child_process';
import path from 'node:path';
import { adverts } from './adverts.mjs';
import { ffmpeg, makeFiles, makeFilm, makePhoto, makeSound } from './encode.mjs';
import { exampleFilms } from './exampleFilms.mjs';
import { people } from './people.mjs';
import { photoFilms } from './photoFilms.mjs';
import { comparisonStills, toolFilms, toolPhotos, toolSounds, voices } from './toolSamples.mjs';

const ROOT = path.join(import.meta.dirname, '../..');
const SAMPLES = path.join(ROOT, 'public/samples/tools');
const PICTURES = path.join(ROOT, 'packages/native-features/src/assets/images');

const speak = ({ text, args }, target) =>
  ffmpeg(['-i', '-', '-b:a', '32k', target], async (input) => {
    input.write(execFileSync('espeak-ng', ['--stdout', ...args, text]));
  });

await makeFiles(SAMPLES, speak, voices);
await makeFiles(SAMPLES, makeSound, toolSounds);
await makeFiles(SAMPLES, makePhoto, toolPhotos);
await makeFiles(SAMPLES, makeFilm, [...toolFilms, ...adverts, ...people, ...photoFilms, ...exampleFilms]);
await makeFiles(PICTURES, makePhoto, comparisonStills);
