import { files } from '../files/files';
import { createPercentReporter } from '../fileTransfer/percentReporter';
import { CHECKSUM_HEADER, readChecksum, verifyChecksum } from './checksums';
import { PART_BYTES, uploadInParts } from './multipartUpload';
import { type CredentialSource, createRequestSender, type SendRequest, StorageError } from './storageRequests';
import { type StoredFile, storedFiles } from './uploadRecords';

export { ResumeError } from './multipartUpload';
export { type CredentialSource, type StorageCredentials, StorageError } from './storageRequests';

/** The user or the system has deleted the file. */
export class MissingFileError extends Error {}

type Access = { credentials: CredentialSource; signal: AbortSignal };

type Upload = Access & {
  file: string;
  key: string;
  /** Gets whole percents, and only increases. */
  onProgress: (percent: number) => void;
};

async function uploadWhole(sendRequest: SendRequest, { file, key, onProgress }: Upload, size: number) {
  const body = { file, onProgress: createPercentReporter(onProgress) };
  const [response, checksum] = await Promise.all([
    sendRequest({ method: 'PUT', key, body }),
    readChecksum(file, { start: 0, end: size }),
  ]);
  return verifyChecksum(response, checksum);
}

async function isStillStored(sendRequest: SendRequest, { key, checksum }: StoredFile) {
  try {
    const { headers } = await sendRequest({ method: 'HEAD', key });
    return headers[CHECKSUM_HEADER] === checksum;
  } catch (error) {
    if (error instanceof StorageError && error.status > 0) return false;
    throw error;
  }
}

/**
 * Uploads a file, unless the storage already has it. Large files are uploaded in parts, and an interrupted upload is
 * resumed by the next call, even after a restart of the app. The checksum in the result is empty if the storage returns
 * none.
 */
export async function uploadFile(upload: Upload) {
  const info = await files.stat(upload.file);
  if (!info) throw new MissingFileError('There is no file to upload');
  const sendRequest = createRequestSender(upload.credentials, upload.signal);
  const { key } = upload;
  const { size } = info;
  const stored = storedFiles.find(key, info);
  if (stored?.modifiedAt === info.modifiedAt && (await isStillStored(sendRequest, stored)))
    return { size, checksum: stored.checksum };
  const checksum = await (size > PART_BYTES
    ? uploadInParts(sendRequest, upload, info)
    : uploadWhole(sendRequest, upload, size));
  if (checksum) storedFiles.save({ ...info, key, checksum });
  return { size, checksum };
}

type Copy = Access & { key: string; to: string };

/** The storage itself converts the photo. */
export async function copyAsJpeg({ key, to, credentials, signal }: Copy) {
  await createRequestSender(credentials, signal)({ method: 'POST', key: to, query: { jpegOf: key } });
}
