import type { Files } from '../packages/platform/src/files/files.types';
import { toPath } from '../packages/platform/src/files/localPath';

/** The phone's files while a test runs, by their paths. */
export const stored = new Map<string, { bytes: Uint8Array; modifiedAt: number }>();

/** What web addresses answer: bytes, or a status. */
export const web = new Map<string, Uint8Array | number>();

export const bytesOf = (text: string) => new TextEncoder().encode(text);

export function keep(path: string, content: string | Uint8Array, modifiedAt = 1) {
  stored.set(path, { bytes: typeof content === 'string' ? bytesOf(content) : content, modifiedAt });
}

function open(address: string) {
  const file = stored.get(toPath(address));
  if (!file) throw new Error(`There is no file ${address}`);
  return file;
}

const unused = () => Promise.reject(new Error('Not needed so far'));

/** Stands in for platform/src/files/files, which needs a phone or a browser. */
export const files: Files = {
  cacheDirectory: '/cache',
  documentDirectory: '/documents',
  async stat(address) {
    const file = stored.get(toPath(address));
    return file && { size: file.bytes.length, modifiedAt: file.modifiedAt };
  },
  list: async (directory, isDeep) =>
    [...stored]
      .filter(([path]) => path.startsWith(`${directory}/`) && (isDeep || path.lastIndexOf('/') === directory.length))
      .map(([path, { bytes, modifiedAt }]) => ({ path, size: bytes.length, modifiedAt })),
  copy: async (from, to) => keep(toPath(to), open(from).bytes, Date.now()),
  async move(from, to) {
    stored.set(toPath(to), open(from));
    stored.delete(toPath(from));
  },
  async remove(address) {
    const removed = toPath(address);
    for (const path of stored.keys()) if (path === removed || path.startsWith(`${removed}/`)) stored.delete(path);
  },
  writeBase64: unused,
  readBase64: unused,
  read: async (address, start, end) => open(address).bytes.slice(start, end),
  download: jest.fn(async (url, to) => {
    const answer = web.get(url) ?? 404;
    if (typeof answer === 'number') throw new Error(`HTTP ${answer}`);
    keep(toPath(to), answer, Date.now());
  }),
};
