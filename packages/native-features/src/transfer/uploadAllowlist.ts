import { toPath } from 'platform/src/files/localPath';
import { useUserStore } from '../account/userStore';
import { storage } from '../core/storage/keyValueStores';
import { parseJson } from '../core/utils/records';
import { listOf, number, optional, read, record, text } from '../core/utils/schema';

const allowedFiles = listOf(record({ path: text, passid: number, allowedAt: optional(number) }));

const store = storage('uploadableFiles');
const KEY = 'files';
/** Far more than all forms together can contain. */
const MAX_FILES = 500;

const readAll = () => read(allowedFiles, parseJson(store.getString(KEY))) ?? [];
const getPassid = () => useUserStore.getState().userInfo.passid;

/** Excludes the files of other users. Files stay allowed when a guest signs in, and while the login has expired. */
function readOwnFiles() {
  const currentPassid = getPassid();
  const isOwn = (passid: number) => passid === currentPassid || passid <= 0 || currentPassid <= 0;
  return readAll().filter(({ passid }) => isOwn(passid));
}

/**
 * Call it for files that the user has picked or recorded, and for files created from them. The app uploads no others, as
 * a link or a web page could name any file on the phone. The list is saved, so it is still valid after a restart.
 */
export function allowUpload(...files: string[]) {
  const added = files.map((file) => ({ path: toPath(file), passid: getPassid(), allowedAt: Date.now() }));
  const others = readOwnFiles().filter((file) => added.every(({ path }) => path !== file.path));
  store.set(KEY, JSON.stringify([...added, ...others].slice(0, MAX_FILES)));
}

export const isUploadAllowed = (file: string) => readOwnFiles().some(({ path }) => path === toPath(file));

/** Returns paths, also those of other users. `time`: milliseconds since 1970. */
export const listAllowedSince = (time: number) =>
  readAll().flatMap(({ path, allowedAt = 0 }) => (allowedAt >= time ? [path] : []));
