import type { Files } from '../packages/platform/src/files/files.types';
import { toPath } from '../packages/platform/src/files/localPath';

/** Path → file. */
export const storedFiles = new Map<string, { bytes: Uint8Array; modifiedAt: number }>();

/** URL → the response to a download: the file's bytes, or an HTTP status. */
export const webResponses = new Map<string, Uint8Array | number>();

export const toBytes = (text: string) => new TextEncoder().encode(text);

export function writeFile(path: string, content: string | Uint8Array, modifiedAt = 1) {
  storedFiles.set(path, { bytes: typeof content === 'string' ? toBytes(content) : content, modifiedAt });
}

function getFile(uri: string) {
  const file = storedFiles.get(toPath(uri));
  if (!file) throw new Error(`There is no file ${uri}`);
  return file;
}

const notImplemented = () => Promise.reject(new Error('memoryFiles does not implement this function'));

/** Mock of platform/src/files/files, which needs a phone or a browser. */
export const files: Files = {
  cacheDirectory: '/cache',
  documentDirectory: '/documents',
  async stat(uri) {
    const file = storedFiles.get(toPath(uri));
    return file && { size: file.bytes.length, modifiedAt: file.modifiedAt };
  },
  list: async (directory, isDeep) =>
    [...storedFiles]
      .filter(([path]) => path.startsWith(`${directory}/`) && (isDeep || path.lastIndexOf('/') === directory.length))
      .map(([path, { bytes, modifiedAt }]) => ({ path, size: bytes.length, modifiedAt })),
  copy: async (from, to) => writeFile(toPath(to), getFile(from).bytes, Date.now()),
  async move(from, to) {
    storedFiles.set(toPath(to), getFile(from));
    storedFiles.delete(toPath(from));
  },
  async remove(uri) {
    const removed = toPath(uri);
    for (const path of storedFiles.keys())
      if (path === removed || path.startsWith(`${removed}/`)) storedFiles.delete(path);
  },
  writeBase64: notImplemented,
  readBase64: notImplemented,
  read: async (uri, start, end) => getFile(uri).bytes.slice(start, end),
  download: jest.fn(async (url, to) => {
    const response = webResponses.get(url) ?? 404;
    if (typeof response === 'number') throw new Error(`HTTP ${response}`);
    writeFile(toPath(to), response, Date.now());
  }),
};
