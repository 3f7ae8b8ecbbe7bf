import { files } from 'platform/src/files/files';
import { toPath } from 'platform/src/files/localPath';

const VIDEO_EXTENSION = /\.(mp4|mov|m4v|3gp|3gpp|avi|mkv|webm)$/i;
/** The type of the first box in an MP4 file. The 4 bytes before it are the size of the box. */
const FILE_TYPE_BOX = 'ftyp';

export const hasVideoExtension = (uri: string) => VIDEO_EXTENSION.test(uri);

/** Checks the file's content, not its name. */
export const isMp4 = async (path: string) =>
  String.fromCharCode(...(await files.read(path, 4, 4 + FILE_TYPE_BOX.length))) === FILE_TYPE_BOX;

/** The album detects videos by their extension. Copies an MP4 file with another extension, or none, to one with `.mp4`. */
export async function normalizeMediaLibraryVideoPath(uri: string) {
  const path = toPath(uri);
  if (hasVideoExtension(path) || !(await isMp4(path))) return path;
  const copy = `${path.replace(/\.[^./]*$/, '')}.mp4`;
  await files.copy(path, copy);
  return copy;
}
