import { toDisplayUri } from '../files/displayUri.web';
import { isMissing, openFile, openFolder, writeFile } from '../files/privateFiles.web';
import type { AlbumItem, AlbumMedia } from '../phone/phone.types';
import { describeMedia, type MediaFacts } from './media.web';

/** What the pretend phone's album knows of one of its files. */
export type AlbumEntry = MediaFacts & {
  id: number;
  /** Plain path of the file. Several entries may share one. */
  path: string;
  filename: string;
  size: number;
  album: string;
};

type Sample = MediaFacts & { file: string; filename: string; album: string };

const INDEX = '/album/index.json';
const SAMPLES = '/samples';
const CAMERA = '相机';

const listeners = new Set<() => void>();
let known: Promise<AlbumEntry[]> | undefined;

const tellListeners = () => {
  for (const listener of listeners) listener();
};

// The album may be open in another window too.
const otherWindows = new BroadcastChannel('phone.album');
otherWindows.onmessage = () => {
  known = undefined;
  tellListeners();
};

async function fetchFile(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  return response.blob();
}

const fetchSamples = async (): Promise<Sample[]> => JSON.parse(await (await fetchFile(`${SAMPLES}/index.json`)).text());

/** Puts a file and, for a video, the frame that image views show of it into the album's folder. */
async function keep(id: number, filename: string, file: Blob, frame?: Blob) {
  const path = `/album/${id}/${filename}`;
  await Promise.all([writeFile(path, file), frame && writeFile(`${path}.jpg`, frame)]);
  return path;
}

async function keepSample({ file, ...facts }: Sample, id: number): Promise<AlbumEntry> {
  const content = await fetchFile(`${SAMPLES}/${file}`);
  const frame = facts.mediaType === 'video' ? await fetchFile(`${SAMPLES}/${file}.jpg`) : undefined;
  return { ...facts, id, size: content.size, path: await keep(id, facts.filename, content, frame) };
}

async function load(): Promise<AlbumEntry[]> {
  try {
    return JSON.parse(await (await openFile(INDEX)).text());
  } catch (error) {
    if (!isMissing(error)) throw error;
    const samples = await fetchSamples();
    const entries = await Promise.all(samples.map((sample, index) => keepSample(sample, samples.length - index)));
    await writeFile(INDEX, JSON.stringify(entries));
    return entries;
  }
}

/** All entries, newest first. A new album starts with the samples. */
export function readEntries() {
  known ??= load().catch((error) => {
    known = undefined;
    throw error;
  });
  return known;
}

/** Changes follow one another, so that none is lost. One that fails leaves the album as it was. */
async function change(update: (entries: AlbumEntry[]) => Promise<AlbumEntry[]>) {
  const before = readEntries();
  const changed = before.then(async (entries) => {
    const next = await update(entries);
    await writeFile(INDEX, JSON.stringify(next));
    return next;
  });
  known = changed.catch(() => before);
  await changed;
  otherWindows.postMessage('changed');
  tellListeners();
}

export function onAlbumChange(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export async function addToAlbum(filename: string, file: Blob, album = CAMERA, copies = 1) {
  const { frame, ...facts } = await describeMedia(file);
  await change(async (entries) => {
    const id = Math.max(Date.now(), (entries[0]?.id ?? 0) + 1);
    const path = await keep(id, filename, file, frame);
    const added = Array.from({ length: copies }, (_, index) => ({
      ...facts,
      id: id + copies - 1 - index,
      path,
      filename,
      size: file.size,
      album,
    }));
    return [...added, ...entries];
  });
}

/** For `window.phone`: puts samples, or what web addresses answer, into the album. The last one is the newest. */
export async function putIntoAlbum(media: AlbumMedia[]) {
  const samples = await fetchSamples();
  for (const { name, url, album, copies } of media) {
    const sample = samples.find(({ filename }) => filename === name);
    if (!url && !sample) throw new Error(`There is no sample with the name ${name}`);
    await addToAlbum(name, await fetchFile(url ?? `${SAMPLES}/${sample?.file}`), album, copies);
  }
}

export const readAlbum = async (): Promise<AlbumItem[]> =>
  (await readEntries()).map(({ path, filename, mediaType, width, height, duration, size, album }) => ({
    url: toDisplayUri(path),
    filename,
    mediaType,
    width,
    height,
    duration,
    size,
    album,
  }));

export const clearAlbum = () =>
  change(async () => {
    await (await openFolder([])).removeEntry('album', { recursive: true });
    return [];
  });
