import { fromByteArray, toByteArray } from 'base64-js';
import type { Files, ListedFile } from './files.types';
import { HttpStatusError } from './httpStatusError';
import { isMissing, namesOf, openFile, openFolder, writeFile } from './privateFiles.web';
import { request } from './request.web';
import { toSecureUrl } from './secureUrl';
import { withStallTimeout } from './withStallTimeout';

const facts = (file: File) => ({ size: file.size, modifiedAt: file.lastModified });

const unlessMissing =
  <T>(instead: T) =>
  (error: unknown) => {
    if (isMissing(error)) return instead;
    throw error;
  };

/** Beside a video of the album lies the frame that image views show of it. */
async function copy(from: string, to: string) {
  const frame = await openFile(`${from}.jpg`).catch(unlessMissing(undefined));
  if (frame) await writeFile(`${to}.jpg`, frame);
  await writeFile(to, await openFile(from));
}

async function remove(address: string) {
  const { folders, name } = namesOf(address);
  await (await openFolder(folders)).removeEntry(name, { recursive: true });
}

async function list(directory: string, isDeep: boolean): Promise<ListedFile[]> {
  const { folders, name } = namesOf(directory);
  const names = [...folders, name];
  const found = [];
  for await (const entry of (await openFolder(names)).values()) {
    const path = `/${[...names, entry.name].join('/')}`;
    if (entry instanceof FileSystemFileHandle) found.push({ path, ...facts(await entry.getFile()) });
    else if (isDeep) found.push(...(await list(path, isDeep)));
  }
  return found;
}

export const files: Files = {
  cacheDirectory: '/cache',
  documentDirectory: '/documents',
  stat: (address) => openFile(address).then(facts, unlessMissing(undefined)),
  list: (directory, isDeep = false) => list(directory, isDeep).catch(unlessMissing([])),
  copy,
  async move(from, to) {
    await copy(from, to);
    await remove(from);
  },
  remove: (address) => remove(address).catch(unlessMissing(undefined)),
  writeBase64: (address, base64) => writeFile(address, new Blob([new Uint8Array(toByteArray(base64))])),
  readBase64: async (address) => fromByteArray(new Uint8Array(await (await openFile(address)).arrayBuffer())),
  read: async (address, start, end) => new Uint8Array(await (await openFile(address)).slice(start, end).arrayBuffer()),
  async download(url, to, options) {
    const answer = await withStallTimeout(
      (attempt) => request({ method: 'GET', url: toSecureUrl(url), ...options, ...attempt }),
      { caller: options?.signal },
    );
    if (answer.status < 200 || answer.status > 299) throw new HttpStatusError(answer.status);
    await writeFile(to, answer.response);
  },
};
