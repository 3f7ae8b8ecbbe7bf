import { files } from 'platform/src/files/files';
import { listAllowedSince } from './uploadAllowlist';

const DAY_MS = 86_400_000;

/** Below the cache: downloads, and copies of what was picked, recorded or drawn, by the app and by its libraries. */
const FOLDERS = [
  'ffmpeg',
  'wechat_channels_video',
  ...['ImagePicker', 'DocumentPicker', 'Audio', 'ExpoAudio', 'VideoThumbnails', 'ImageManipulator'],
];
/** Beside them lie pictures that were shared, and what uploads and recordings leave when the app ends. */
const LOOSE_FILE = /\/(share|invite_poster|bridge_image|chunk|recording)[_-][^/]*$/;

async function listCopies() {
  const { cacheDirectory } = files;
  const loose = (await files.list(cacheDirectory)).filter(({ path }) => LOOSE_FILE.test(path));
  const inFolders = await Promise.all(FOLDERS.map((folder) => files.list(`${cacheDirectory}/${folder}`, true)));
  return [loose, ...inFolders].flat();
}

async function removeCopies(isNeeded: (copy: { path: string; modifiedAt: number }) => boolean) {
  for (const copy of await listCopies()) {
    if (isNeeded(copy)) continue;
    await files.remove(copy.path).catch((error) => console.warn(`${copy.path} was not removed`, error));
  }
}

/**
 * For the start of the app: removes the copies that nobody needs any more. Forms have ended with the app, and what a
 * former task was made of lies on the web. An upload that was broken off finds its file for a day.
 */
export function removeExpiredFiles() {
  const since = Date.now() - DAY_MS;
  // An iPhone's copy is as old as what it was made of.
  const isNew = new Set(listAllowedSince(since));
  return removeCopies(({ path, modifiedAt }) => modifiedAt >= since || isNew.has(path));
}

/** For an account that is deleted. */
export const removeTemporaryFiles = () => removeCopies(() => false);
