import { files } from '../files/files';
import type { PutAnswer } from '../fileTransfer/fileTransfer';
import { crc64, toCrcText } from './crc64';
import { STEP_BYTES } from './stepBytes';

export const CHECKSUM_HEADER = 'x-checksum-crc64';

/** What lies in the storage is not what the file holds. */
class ChecksumError extends Error {
  constructor() {
    super('The storage received other bytes than the file holds');
    this.name = 'ChecksumError';
  }
}

/** The checksum of one part of a file. It waits for no timer: on Android those stand still in the background. */
export async function checksumOf(file: string, { start, end }: { start: number; end: number }) {
  let checksum = 0n;
  for (let at = start; at < end; at += STEP_BYTES)
    checksum = crc64(await files.read(file, at, Math.min(at + STEP_BYTES, end)), checksum);
  return checksum;
}

/** The storage's own checksum, which must be the expected one. A storage that gives none is believed. */
export function storedChecksum({ headers }: PutAnswer, expected: bigint) {
  const checksum = headers[CHECKSUM_HEADER] ?? '';
  if (checksum && checksum !== toCrcText(expected)) throw new ChecksumError();
  return checksum;
}
