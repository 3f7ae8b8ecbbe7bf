import { toPath } from 'platform/src/files/localPath';
import { useUserStore } from '../account/userStore';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, number, optional, read, record, text } from '../core/utils/schema';

const knownFiles = listOf(record({ path: text, passid: number, allowedAt: optional(number) }));

const store = storage('uploadableFiles');
const ENTRY = 'files';
/** Many times what all forms together hold. */
const KEPT = 500;

const readAll = () => read(knownFiles, parseJson(store.getString(ENTRY))) ?? [];
const getUser = () => useUserStore.getState().userInfo.passid;

/**
 * Without those of a former user. A guest who signs in keeps what they have picked, and whoever's login has expired
 * finds theirs again.
 */
function readOwn() {
  const user = getUser();
  const isOwn = (passid: number) => passid === user || passid <= 0 || user <= 0;
  return readAll().filter(({ passid }) => isOwn(passid));
}

/**
 * For files that the user picked, took or recorded, and for what the app has made of them. A link or a web page can
 * name any other file of the phone, so only these are ever uploaded, also after a restart.
 */
export function allowUpload(...files: string[]) {
  const added = files.map((file) => ({ path: toPath(file), passid: getUser(), allowedAt: Date.now() }));
  const others = readOwn().filter((known) => added.every(({ path }) => path !== known.path));
  store.set(ENTRY, JSON.stringify([...added, ...others].slice(0, KEPT)));
}

export const isUploadAllowed = (file: string) => readOwn().some(({ path }) => path === toPath(file));

/** The paths of what was picked, taken, recorded or made since then, by whomever. */
export const listAllowedSince = (time: number) =>
  readAll().flatMap(({ path, allowedAt = 0 }) => (allowedAt >= time ? [path] : []));
