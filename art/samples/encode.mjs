/** Turns what draws and plays itself into files. Needs ffmpeg and the font Noto Sans CJK. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdir, rm, stat } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';
import { playTune } from './sounds.mjs';

const FRAMES_AT_ONCE = 8;
const FILM_SOUND_RATE = 22050;
const CODECS = { mp3: ['-b:a', '64k'], wav: [], m4a: ['-b:a', '64k'] };

const svg = ({ width, height }, content) =>
  sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`));

export async function ffmpeg(args, feed) {
  const process = spawn('ffmpeg', ['-v', 'error', '-y', ...args], { stdio: ['pipe', 'inherit', 'inherit'] });
  const closed = once(process, 'close');
  await feed(process.stdin);
  process.stdin.end();
  const [code] = await closed;
  if (code !== 0) throw new Error(`ffmpeg ended with ${code}`);
}

/** Bare samples, as ffmpeg reads them with `-f f32le`. */
const encodeSound = (track, rate, args) =>
  ffmpeg(['-f', 'f32le', '-ar', rate, '-ac', '1', '-i', '-', ...args], async (input) => {
    input.write(Buffer.from(track.buffer));
  });

export async function makeFilm(film, target) {
  const { width, height, seconds, rate, notes } = film;
  const tune = `${target}.tune.wav`;
  await encodeSound(playTune({ seconds, notes, rate: FILM_SOUND_RATE }), FILM_SOUND_RATE, [tune]);
  const video = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${width}x${height}`, '-r', rate, '-i', '-'];
  const codecs = ['-c:v', 'libx264', '-profile:v', 'baseline', '-preset', 'veryslow', '-crf', film.crf ?? 29];
  const output = ['-pix_fmt', 'yuv420p', '-c:a', 'aac', '-b:a', '24k', '-movflags', '+faststart', target];
  await ffmpeg([...video, '-i', tune, ...codecs, ...output], async (input) => {
    const count = seconds * rate;
    for (let first = 0; first < count; first += FRAMES_AT_ONCE) {
      const indexes = Array.from({ length: Math.min(FRAMES_AT_ONCE, count - first) }, (_, index) => first + index);
      const frames = await Promise.all(
        indexes.map((index) =>
          svg(film, film.draw(index / rate))
            .flatten()
            .raw()
            .toBuffer(),
        ),
      );
      for (const frame of frames) if (!input.write(frame)) await once(input, 'drain');
    }
  });
  await rm(tune);
  await svg(film, film.draw(seconds / 2))
    .flatten()
    .resize(360)
    .jpeg({ quality: 70, mozjpeg: true })
    .toFile(`${target}.jpg`);
}

export const makePhoto = (photo, target) =>
  svg(photo, photo.svg).flatten().jpeg({ quality: 78, mozjpeg: true }).toFile(target);

export const makeSound = ({ play, ...sound }, target) =>
  encodeSound(play(sound), sound.rate, [...CODECS[path.extname(target).slice(1)], target]);

/** Makes the files whose name contains what the command line asks for, or all. */
export async function makeFiles(folder, make, all) {
  for (const one of all) {
    if (!one.file.includes(process.argv[2] ?? '')) continue;
    const target = path.join(folder, one.file);
    await mkdir(path.dirname(target), { recursive: true });
    await make(one, target);
    console.log(`${one.file}  ${Math.ceil((await stat(target)).size / 1024)} KB`);
  }
}
