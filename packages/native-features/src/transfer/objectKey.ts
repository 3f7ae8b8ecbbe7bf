import { randomUUID } from 'expo-crypto';
import { files } from 'platform/src/files/files';
import { toLocalDay } from '../core/texts/time';

export type BizType = 'default' | 'voice' | 'digitalHuman' | 'avatar';

const FOLDERS: Record<BizType, () => string> = {
  default: () => `resources/upload/${toLocalDay(new Date())}`,
  voice: () => 'resources/user/voice',
  digitalHuman: () => 'resources/user/digitalHuman',
  avatar: () => 'resources/user/avatar',
};

/** Removes the day from the URL of an uploaded file, as the same file can be uploaded again on another day. */
export const removeUploadDay = (url: string) => url.replace(/(\/resources\/upload\/)[\d-]+\//, '$1');

export const getFileName = (uri: string) => uri.slice(uri.lastIndexOf('/') + 1);

function hash(text: string) {
  let value = 0;
  for (let index = 0; index < text.length; index += 1) value = (Math.imul(value, 31) + text.charCodeAt(index)) | 0;
  return Math.abs(value);
}

/** The identity stays the same while the file is unchanged, so that the file is stored only once. */
export async function getFileIdentity(uri: string, fileName: string, sessionId = '') {
  const file = await files.stat(uri).catch(() => undefined);
  if (!file) return { identity: randomUUID(), size: '' };
  const { size, modifiedAt } = file;
  const identity = hash(`${fileName}-${size}-${modifiedAt}-${sessionId}`).toString(36) + size.toString(36);
  return { identity, size: String(size) };
}

/** The path of a file in the storage. */
export function buildObjectKey(fileName: string, identity: string, bizType: BizType = 'default') {
  const [extension = ''] = /\.[a-z0-9]+$/i.exec(fileName) ?? [];
  return `${FOLDERS[bizType]()}/${identity}${extension}`;
}
