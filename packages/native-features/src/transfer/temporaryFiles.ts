import { files } from 'platform/src/files/files';
import { listAllowedSince } from './uploadAllowlist';

const DAY_MS = 86_400_000;

/** Folders in the cache. They contain downloads, and copies that the app and its libraries make of the user's files. */
const FOLDERS = [
  'ffmpeg',
  'wechat_channels_video',
  ...['ImagePicker', 'DocumentPicker', 'Audio', 'ExpoAudio', 'VideoThumbnails', 'ImageManipulator'],
];
/** Files next to these folders: shared images, and parts of uploads and recordings that were interrupted. */
const TEMPORARY_FILE = /\/(share|invite_poster|bridge_image|chunk|recording)[_-][^/]*$/;

async function listTemporaryFiles() {
  const { cacheDirectory } = files;
  const singleFiles = (await files.list(cacheDirectory)).filter(({ path }) => TEMPORARY_FILE.test(path));
  const inFolders = await Promise.all(FOLDERS.map((folder) => files.list(`${cacheDirectory}/${folder}`, true)));
  return [singleFiles, ...inFolders].flat();
}

async function removeFiles(isNeeded: (file: { path: string; modifiedAt: number }) => boolean) {
  for (const file of await listTemporaryFiles()) {
    if (isNeeded(file)) continue;
    await files.remove(file.path).catch((error) => console.warn(`${file.path} was not removed`, error));
  }
}

/**
 * Call it when the app starts, as no open form needs the files then. The files of the last day remain, so that an
 * interrupted upload can continue.
 */
export function removeExpiredFiles() {
  const since = Date.now() - DAY_MS;
  // On an iPhone, a copy has the date of the original.
  const recentPaths = new Set(listAllowedSince(since));
  return removeFiles(({ path, modifiedAt }) => modifiedAt >= since || recentPaths.has(path));
}

export const removeTemporaryFiles = () => removeFiles(() => false);
