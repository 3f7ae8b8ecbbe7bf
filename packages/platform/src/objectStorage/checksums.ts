import { files } from '../files/files';
import type { PutAnswer } from '../fileTransfer/fileTransfer';
import { crc64, toCrcText } from './crc64';

export const CHECKSUM_HEADER = 'x-checksum-crc64';

const STEP_BYTES = 64 * 1024;
/** Longer work without a pause would be felt under the thumb. */
const BUSY_MS = 5;

/** What lies in the storage is not what the file holds. */
export class ChecksumError extends Error {
  constructor() {
    super('The storage received other bytes than the file holds');
    this.name = 'ChecksumError';
  }
}

const pause = () => new Promise((resolve) => setTimeout(resolve, 0));

/** The checksum of one part of a file. It is read at once, so it must not be large. */
export async function checksumOf(file: string, { start, end }: { start: number; end: number }) {
  const bytes = await files.read(file, start, end);
  let checksum = 0n;
  let busySince = Date.now();
  for (let at = 0; at < bytes.length; at += STEP_BYTES) {
    checksum = crc64(bytes.subarray(at, at + STEP_BYTES), checksum);
    if (Date.now() - busySince < BUSY_MS) continue;
    await pause();
    busySince = Date.now();
  }
  return checksum;
}

/** The storage's own checksum, which must be the expected one. A storage that gives none is believed. */
export function storedChecksum({ headers }: PutAnswer, expected: bigint) {
  const checksum = headers[CHECKSUM_HEADER] ?? '';
  if (checksum && checksum !== toCrcText(expected)) throw new ChecksumError();
  return checksum;
}
