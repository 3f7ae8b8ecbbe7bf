import { files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, number, optional, read, record, text } from '../core/utils/schema';
import { copyVideoToCache } from '../transfer/copyVideoToCache';

const savedCopies = listOf(record({ source: text, size: optional(number), modifiedAt: optional(number), copy: text }));

const KEY = 'copies';
const MAX_COPIES = 20;
const store = storage('pickedVideos');

const readCopies = () => read(savedCopies, parseJson(store.getString(KEY))) ?? [];

async function findCopy(source: string, size: number, modifiedAt: number) {
  const saved = readCopies().find((entry) => entry.source === source);
  if (saved?.size !== size || saved.modifiedAt !== modifiedAt) return undefined;
  // The system may have deleted the copy.
  return (await files.stat(saved.copy))?.size === size ? saved.copy : undefined;
}

const canRead = (file: string) =>
  files.read(file, 0, 1).then(
    () => true,
    () => false,
  );

/**
 * Copies a video from the album to the cache, unless it has been copied before. With the same copy an interrupted upload
 * can continue, even after a restart of the app. Returns the original if there is no space for a copy.
 */
export async function copyPickedVideo(source: string) {
  const file = await files.stat(source);
  const saved = file && (await findCopy(source, file.size, file.modifiedAt));
  if (saved) return saved;
  let copy: string;
  try {
    copy = await copyVideoToCache(source);
  } catch (error) {
    if (!(await canRead(source))) throw error;
    console.warn('A picked video was not copied', error);
    return source;
  }
  const others = readCopies().filter((entry) => entry.source !== source);
  store.set(KEY, JSON.stringify([{ source, ...file, copy }, ...others].slice(0, MAX_COPIES)));
  return copy;
}

/** Creates a copy again at the same path if the system has deleted it. */
export async function restoreCopy(copy: string) {
  const saved = readCopies().find((entry) => toPath(entry.copy) === toPath(copy));
  if (saved && !(await files.stat(copy))) await files.copy(saved.source, saved.copy);
}
