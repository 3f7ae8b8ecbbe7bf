import type { Files } from '../packages/platform/src/files/files.types';
import { toPath } from '../packages/platform/src/files/localPath';

/** Path → file. */
export const stored = new Map<string, { bytes: Uint8Array; modifiedAt: number }>();

/** URL → the response to a download: the file's bytes, or an HTTP status. */
export const web = new Map<string, Uint8Array | number>();

export const bytesOf = (text: string) => new TextEncoder().encode(text);

export function keep(path: string, content: string | Uint8Array, modifiedAt = 1) {
  stored.set(path, { bytes: typeof content === 'string' ? bytesOf(content) : content, modifiedAt });
}

function getFile(uri: string) {
  const file = stored.get(toPath(uri));
  if (!file) throw new Error(`There is no file ${uri}`);
  return file;
}

const notImplemented = () => Promise.reject(new Error('memoryFiles does not implement this function'));

/** Mock of platform/src/files/files, which needs a phone or a browser. */
export const files: Files = {
  cacheDirectory: '/cache',
  documentDirectory: '/documents',
  async stat(uri) {
    const file = stored.get(toPath(uri));
    return file && { size: file.bytes.length, modifiedAt: file.modifiedAt };
  },
  list: async (directory, isDeep) =>
    [...stored]
      .filter(([path]) => path.startsWith(`${directory}/`) && (isDeep || path.lastIndexOf('/') === directory.length))
      .map(([path, { bytes, modifiedAt }]) => ({ path, size: bytes.length, modifiedAt })),
  copy: async (from, to) => keep(toPath(to), getFile(from).bytes, Date.now()),
  async move(from, to) {
    stored.set(toPath(to), getFile(from));
    stored.delete(toPath(from));
  },
  async remove(uri) {
    const removed = toPath(uri);
    for (const path of stored.keys()) if (path === removed || path.startsWith(`${removed}/`)) stored.delete(path);
  },
  writeBase64: notImplemented,
  readBase64: notImplemented,
  read: async (uri, start, end) => getFile(uri).bytes.slice(start, end),
  download: jest.fn(async (url, to) => {
    const response = web.get(url) ?? 404;
    if (typeof response === 'number') throw new Error(`HTTP ${response}`);
    keep(toPath(to), response, Date.now());
  }),
};
