import { toDisplayUri } from '../files/displayUri.web';
import { isNotFound, openFile, openFolder, writeFile } from '../files/privateFiles.web';
import type { AlbumItem, AlbumMedia } from '../phone/phone.types';
import { describeMedia, type MediaInfo } from './media.web';

/** A file in the gallery of the simulated phone. */
export type AlbumEntry = MediaInfo & {
  id: number;
  /** Several entries may have the same file. */
  path: string;
  filename: string;
  size: number;
  album: string;
};

type Sample = MediaInfo & { file: string; filename: string; album: string };

const INDEX = '/album/index.json';
const SAMPLES = '/samples';
const CAMERA = '相机';

const listeners = new Set<() => void>();
let cachedEntries: Promise<AlbumEntry[]> | undefined;

const notifyListeners = () => {
  for (const listener of listeners) listener();
};

// Another browser tab can change the album too.
const otherTabs = new BroadcastChannel('phone.album');
otherTabs.onmessage = () => {
  cachedEntries = undefined;
  notifyListeners();
};

async function fetchFile(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`HTTP ${response.status}: ${url}`);
  return response.blob();
}

const fetchSamples = async (): Promise<Sample[]> => JSON.parse(await (await fetchFile(`${SAMPLES}/index.json`)).text());

/** `frame`: the preview image of a video. */
async function saveFile(id: number, filename: string, file: Blob, frame?: Blob) {
  const path = `/album/${id}/${filename}`;
  await Promise.all([writeFile(path, file), frame && writeFile(`${path}.jpg`, frame)]);
  return path;
}

async function saveSample({ file, ...sample }: Sample, id: number): Promise<AlbumEntry> {
  const content = await fetchFile(`${SAMPLES}/${file}`);
  const frame = sample.mediaType === 'video' ? await fetchFile(`${SAMPLES}/${file}.jpg`) : undefined;
  return { ...sample, id, size: content.size, path: await saveFile(id, sample.filename, content, frame) };
}

async function loadEntries(): Promise<AlbumEntry[]> {
  try {
    return JSON.parse(await (await openFile(INDEX)).text());
  } catch (error) {
    if (!isNotFound(error)) throw error;
    const samples = await fetchSamples();
    const entries = await Promise.all(samples.map((sample, index) => saveSample(sample, samples.length - index)));
    await writeFile(INDEX, JSON.stringify(entries));
    return entries;
  }
}

/** Newest first. A new album contains the samples. */
export function readEntries() {
  cachedEntries ??= loadEntries().catch((error) => {
    cachedEntries = undefined;
    throw error;
  });
  return cachedEntries;
}

/** Runs one update after another, so that none is lost. If one fails, the album stays unchanged. */
async function updateEntries(update: (entries: AlbumEntry[]) => Promise<AlbumEntry[]>) {
  const previous = readEntries();
  const updated = previous.then(async (entries) => {
    const next = await update(entries);
    await writeFile(INDEX, JSON.stringify(next));
    return next;
  });
  cachedEntries = updated.catch(() => previous);
  await updated;
  otherTabs.postMessage('changed');
  notifyListeners();
}

export function onAlbumChange(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export async function addToAlbum(filename: string, file: Blob, album = CAMERA, copies = 1) {
  const { frame, ...info } = await describeMedia(file);
  await updateEntries(async (entries) => {
    const id = Math.max(Date.now(), (entries[0]?.id ?? 0) + 1);
    const path = await saveFile(id, filename, file, frame);
    const added = Array.from({ length: copies }, (_, index) => ({
      ...info,
      id: id + copies - 1 - index,
      path,
      filename,
      size: file.size,
      album,
    }));
    return [...added, ...entries];
  });
}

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
  updateEntries(async () => {
    await (await openFolder([])).removeEntry('album', { recursive: true });
    return [];
  });
