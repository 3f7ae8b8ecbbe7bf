/**
 * Creates the samples that tools show and play: in public/samples/tools, and the comparison images in the package. The
 * results are committed. Voices need the program espeak-ng.
 *
 *   node art/samples/makeTools.mjs          creates all files
 *   node art/samples/makeTools.mjs voices   creates the files whose name contains "voices"
 */
import { execFileSync } from 'node:child_process';
import path from 'node:path';
import { adverts } from './adverts.mjs';
import { createAudio, createFiles, createPhoto, createVideo, ffmpeg } from './encode.mjs';
import { exampleVideos } from './exampleVideos.mjs';
import { photoVideos } from './photoVideos.mjs';
import { portraitVideos } from './portraitVideos.mjs';
import { comparisonImages, toolAudio, toolPhotos, toolVideos, voices } from './toolSamples.mjs';

const ROOT = path.join(import.meta.dirname, '../..');
const SAMPLES = path.join(ROOT, 'public/samples/tools');
const IMAGES = path.join(ROOT, 'packages/native-features/src/assets/images');

const createVoice = ({ text, args }, target) =>
  ffmpeg(['-i', '-', '-b:a', '32k', target], async (stdin) => {
    stdin.write(execFileSync('espeak-ng', ['--stdout', ...args, text]));
  });

await createFiles(SAMPLES, createVoice, voices);
await createFiles(SAMPLES, createAudio, toolAudio);
await createFiles(SAMPLES, createPhoto, toolPhotos);
await createFiles(SAMPLES, createVideo, [
  ...toolVideos,
  ...adverts,
  ...portraitVideos,
  ...photoVideos,
  ...exampleVideos,
]);
await createFiles(IMAGES, createPhoto, comparisonImages);
