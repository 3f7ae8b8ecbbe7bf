import { files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, number, optional, read, record, text } from '../core/utils/schema';
import { copyVideoToCache } from '../transfer/copyVideoToCache';

const knownCopies = listOf(record({ source: text, size: optional(number), modifiedAt: optional(number), copy: text }));

const ENTRY = 'copies';
const KEPT = 20;
const store = storage('pickedVideos');

const readCopies = () => read(knownCopies, parseJson(store.getString(ENTRY))) ?? [];

async function findCopy(source: string, size: number, modifiedAt: number) {
  const known = readCopies().find((entry) => entry.source === source);
  if (known?.size !== size || known.modifiedAt !== modifiedAt) return undefined;
  // The system may have emptied the cache meanwhile.
  return (await files.stat(known.copy))?.size === size ? known.copy : undefined;
}

/**
 * Copies a video of the album into the cache, each one once. Picked again it is there at once, and an upload of it that
 * was broken off, even by the end of the app, finds the same file and goes on.
 */
export async function copyPickedVideo(source: string) {
  const facts = await files.stat(source);
  const known = facts && (await findCopy(source, facts.size, facts.modifiedAt));
  if (known) return known;
  const copy = await copyVideoToCache(source);
  const others = readCopies().filter((entry) => entry.source !== source);
  store.set(ENTRY, JSON.stringify([{ source, ...facts, copy }, ...others].slice(0, KEPT)));
  return copy;
}

/** Copies a video once more, to the same place, when the system has emptied the cache meanwhile. */
export async function restoreCopy(copy: string) {
  const known = readCopies().find((entry) => toPath(entry.copy) === toPath(copy));
  if (known && !(await files.stat(copy))) await files.copy(known.source, known.copy);
}
