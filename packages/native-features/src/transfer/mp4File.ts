import { files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';

const VIDEO_EXTENSION = /\.(mp4|mov|m4v|3gp|3gpp|avi|mkv|webm)$/i;
const FILE_TYPE_BOX = 'ftyp';

/** Whether the file's name says that it is a video. */
export const isNamedVideo = (address: string) => VIDEO_EXTENSION.test(address);

/** Whether the file's first box is the one of MP4 and its relatives. */
export const isMp4 = async (path: string) =>
  String.fromCharCode(...(await files.read(path, 4, 4 + FILE_TYPE_BOX.length))) === FILE_TYPE_BOX;

/** A path that the album takes for a video: an MP4 without an extension of its own is copied under one. */
export async function normalizeMediaLibraryVideoPath(address: string) {
  const path = toPath(address);
  if (isNamedVideo(path) || !(await isMp4(path))) return path;
  const copy = `${path.replace(/\.[^./]*$/, '')}.mp4`;
  await files.copy(path, copy);
  return copy;
}
