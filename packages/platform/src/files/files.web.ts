import { fromByteArray, toByteArray } from 'base64-js';
import type { Files, ListedFile } from './files.types';
import { HttpStatusError } from './httpStatusError';
import { isNotFound, openFile, openFolder, splitPath, writeFile } from './privateFiles.web';
import { request } from './request.web';
import { toSecureUrl } from './secureUrl';
import { withStallTimeout } from './withStallTimeout';

const getInfo = (file: File) => ({ size: file.size, modifiedAt: file.lastModified });

/** Handles the error of a missing file by returning `fallback`. */
const ifNotFound =
  <T>(fallback: T) =>
  (error: unknown) => {
    if (isNotFound(error)) return fallback;
    throw error;
  };

/** Also copies the preview image of a video in the album, which is next to the video: `a.mp4.jpg`. */
async function copy(from: string, to: string) {
  const preview = await openFile(`${from}.jpg`).catch(ifNotFound(undefined));
  if (preview) await writeFile(`${to}.jpg`, preview);
  await writeFile(to, await openFile(from));
}

async function remove(path: string) {
  const { folders, name } = splitPath(path);
  await (await openFolder(folders)).removeEntry(name, { recursive: true });
}

async function list(directory: string, isRecursive: boolean): Promise<ListedFile[]> {
  const { folders, name } = splitPath(directory);
  const names = [...folders, name];
  const found = [];
  for await (const entry of (await openFolder(names)).values()) {
    const path = `/${[...names, entry.name].join('/')}`;
    if (entry instanceof FileSystemFileHandle) found.push({ path, ...getInfo(await entry.getFile()) });
    else if (isRecursive) found.push(...(await list(path, isRecursive)));
  }
  return found;
}

export const files: Files = {
  cacheDirectory: '/cache',
  documentDirectory: '/documents',
  stat: (path) => openFile(path).then(getInfo, ifNotFound(undefined)),
  list: (directory, isRecursive = false) => list(directory, isRecursive).catch(ifNotFound([])),
  copy,
  async move(from, to) {
    await copy(from, to);
    await remove(from);
  },
  remove: (path) => remove(path).catch(ifNotFound(undefined)),
  writeBase64: (path, base64) => writeFile(path, new Blob([new Uint8Array(toByteArray(base64))])),
  readBase64: async (path) => fromByteArray(new Uint8Array(await (await openFile(path)).arrayBuffer())),
  read: async (path, start, end) => new Uint8Array(await (await openFile(path)).slice(start, end).arrayBuffer()),
  async download(url, to, options) {
    const { status, response } = await withStallTimeout(
      (attempt) => request({ method: 'GET', url: toSecureUrl(url), ...options, ...attempt }),
      { callerSignal: options?.signal },
    );
    if (status < 200 || status > 299) throw new HttpStatusError(status);
    await writeFile(to, response);
  },
};
