/** Writes sample videos, photos and audio to files. Needs ffmpeg and the font Noto Sans CJK. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdir, rm, stat } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';
import { renderTune } from './audio.mjs';

const FRAMES_AT_ONCE = 8;
const VIDEO_SAMPLE_RATE = 22050;
/**
 * The keys are file extensions without the dot. An extension that is not listed fails in
 * `createAudio`, because undefined cannot be spread.
 */
const CODECS = { mp3: ['-b:a', '64k'], wav: [], m4a: ['-b:a', '64k'] };

const svg = ({ width, height }, content) =>
  sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`));

/**
 * Runs ffmpeg with whatever `writeInput` writes as its standard input, and resolves only after the
 * process has closed with code 0.
 */
export async function ffmpeg(args, writeInput) {
  const process = spawn('ffmpeg', ['-v', 'error', '-y', ...args], { stdio: ['pipe', 'inherit', 'inherit'] });
  // Listens before anything is written, as the process could otherwise close unnoticed and the
  // await below would never end.
  const closed = once(process, 'close');
  await writeInput(process.stdin);
  // Without the end of the input ffmpeg would keep waiting for more data.
  process.stdin.end();
  const [code] = await closed;
  if (code !== 0) throw new Error(`ffmpeg ended with ${code}`);
}

/**
 * Raw samples have no header, so the arguments must state format, rate and channel. The whole
 * underlying buffer is written, so `samples` must not be a view of a part of a larger one.
 */
const encodeSamples = (samples, sampleRate, args) =>
  ffmpeg(['-f', 'f32le', '-ar', sampleRate, '-ac', '1', '-i', '-', ...args], async (stdin) => {
    stdin.write(Buffer.from(samples.buffer));
  });

/**
 * Standard input is taken by the frames, so the tune is first written to a temporary file and read
 * as a second input. A preview image from the middle of the video is saved beside it, for example
 * as lake.mp4.jpg.
 */
export async function createVideo(video, target) {
  const { width, height, seconds, frameRate, notes } = video;
  const audioFile = `${target}.tune.wav`;
  await encodeSamples(renderTune({ seconds, notes, sampleRate: VIDEO_SAMPLE_RATE }), VIDEO_SAMPLE_RATE, [audioFile]);
  // ffmpeg separates frames only by their size, here width * height * 3 bytes. That is why each
  // frame is flattened to three channels below.
  const input = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${width}x${height}`, '-r', frameRate, '-i', '-'];
  const codecs = ['-c:v', 'libx264', '-profile:v', 'baseline', '-preset', 'veryslow', '-crf', video.crf ?? 29];
  const output = ['-pix_fmt', 'yuv420p', '-c:a', 'aac', '-b:a', '24k', '-movflags', '+faststart', target];
  await ffmpeg([...input, '-i', audioFile, ...codecs, ...output], async (stdin) => {
    const count = seconds * frameRate;
    for (let first = 0; first < count; first += FRAMES_AT_ONCE) {
      // The last batch may be smaller: 45 frames make five batches of 8 and one of 5.
      const indexes = Array.from({ length: Math.min(FRAMES_AT_ONCE, count - first) }, (_, index) => first + index);
      const frames = await Promise.all(
        indexes.map((index) =>
          svg(video, video.draw(index / frameRate))
            .flatten()
            .raw()
            .toBuffer(),
        ),
      );
      // Promise.all has kept the frames in order. Waiting for the drain keeps unsent frames from
      // piling up in memory.
      for (const frame of frames) if (!stdin.write(frame)) await once(stdin, 'drain');
    }
  });
  await rm(audioFile);
  await svg(video, video.draw(seconds / 2))
    .flatten()
    .resize(360)
    .jpeg({ quality: 70, mozjpeg: true })
    .toFile(`${target}.jpg`);
}

export const createPhoto = (photo, target) =>
  svg(photo, photo.svg).flatten().jpeg({ quality: 78, mozjpeg: true }).toFile(target);

export const createAudio = ({ render, ...audio }, target) =>
  encodeSamples(render(audio), audio.sampleRate, [...CODECS[path.extname(target).slice(1)], target]);

/** Creates the files whose name contains the script's argument, or all if there is none. */
export async function createFiles(folder, createFile, samples) {
  for (const sample of samples) {
    // Without an argument the empty string matches every name. Folders in `file` count too, so
    // "templates" selects all files in that folder.
    if (!sample.file.includes(process.argv[2] ?? '')) continue;
    const target = path.join(folder, sample.file);
    await mkdir(path.dirname(target), { recursive: true });
    await createFile(sample, target);
    console.log(`${sample.file}  ${Math.ceil((await stat(target)).size / 1024)} KB`);
  }
}
