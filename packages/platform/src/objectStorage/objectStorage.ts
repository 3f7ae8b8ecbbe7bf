import { files } from '../files/files';
import { createPercentReporter } from '../fileTransfer/percentReporter';
import { CHECKSUM_HEADER, checksumOf, storedChecksum } from './checksums';
import { PART_BYTES, sendInParts } from './multipartUpload';
import { type AskStorage, type CredentialSource, openStorage, StorageError } from './storageRequests';
import { type StoredFile, storedFiles } from './uploadRecords';

export { ResumeError } from './multipartUpload';
export { type CredentialSource, type StorageCredentials, StorageError } from './storageRequests';

/** It was deleted from the phone, or cleared away by the system. */
export class MissingFileError extends Error {}

type Access = { credentials: CredentialSource; signal: AbortSignal };

type Upload = Access & {
  file: string;
  key: string;
  /** Receives whole percents when they rise. */
  onProgress: (percent: number) => void;
};

async function sendWhole(ask: AskStorage, { file, key, onProgress }: Upload, size: number) {
  const body = { file, onSent: createPercentReporter(onProgress) };
  const [answer, checksum] = await Promise.all([
    ask({ method: 'PUT', key, body }),
    checksumOf(file, { start: 0, end: size }),
  ]);
  return storedChecksum(answer, checksum);
}

async function isStillThere(ask: AskStorage, { key, checksum }: StoredFile) {
  try {
    const { headers } = await ask({ method: 'HEAD', key });
    return headers[CHECKSUM_HEADER] === checksum;
  } catch (error) {
    if (error instanceof StorageError && error.status > 0) return false;
    throw error;
  }
}

/**
 * Puts a file into the storage, unless an earlier call has done so. A large one goes in parts: after a break, even a
 * restart, a further call goes on with the parts that are missing. Resolves with the file's size and the storage's
 * checksum of it, an empty text when it gives none.
 */
export async function uploadFile(upload: Upload) {
  const facts = await files.stat(upload.file);
  if (!facts) throw new MissingFileError('There is no file to upload');
  const ask = openStorage(upload.credentials, upload.signal);
  const { key } = upload;
  const { size } = facts;
  const earlier = storedFiles.find(key, facts);
  if (earlier && (await isStillThere(ask, earlier))) return { size, checksum: earlier.checksum };
  const checksum = await (size > PART_BYTES ? sendInParts(ask, upload, facts) : sendWhole(ask, upload, size));
  if (checksum) storedFiles.save({ ...facts, key, checksum });
  return { size, checksum };
}

type Copy = Access & { key: string; to: string };

/** Has the storage write a photo once more, as a JPEG. */
export async function copyAsJpeg({ key, to, credentials, signal }: Copy) {
  await openStorage(credentials, signal)({ method: 'POST', key: to, query: { jpegOf: key } });
}
