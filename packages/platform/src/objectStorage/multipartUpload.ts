import type { FileInfo } from '../files/files.types';
import { forEachConcurrently } from '../fileTransfer/forEachConcurrently';
import { createPercentReporter } from '../fileTransfer/percentReporter';
import { CHECKSUM_HEADER, readChecksum, verifyChecksum } from './checksums';
import { fromCrcText, joinCrc64, toCrcText } from './crc64';
import { type SendRequest, StorageError } from './storageRequests';
import { type UploadRecord, uploadRecords } from './uploadRecords';

export const PART_BYTES = 5_242_880;
const CONCURRENT_PARTS = 3;
const NOT_FOUND = 404;

/** The storage has deleted the parts of an unfinished upload. The next upload starts from the beginning. */
export class ResumeError extends Error {
  constructor() {
    super('The storage no longer knows the upload');
    this.name = 'ResumeError';
  }
}

type Source = { file: string; key: string; onProgress: (percent: number) => void };
type Part = { number: number; start: number; end: number };
type StoredPart = { partNumber: number; etag: string; checksum: string };

const splitIntoParts = (size: number): Part[] =>
  Array.from({ length: Math.ceil(size / PART_BYTES) }, (_, index) => ({
    number: index + 1,
    start: index * PART_BYTES,
    end: Math.min((index + 1) * PART_BYTES, size),
  }));

/** Returns a function that gets the progress of each part, from 0 to 1. `onProgress` gets the total percents. */
function createProgressCounter(size: number, onProgress: Source['onProgress']) {
  const reportProgress = createPercentReporter(onProgress);
  const sentBytes = new Map<Part, number>();
  let total = 0;
  return (part: Part, progress: number) => {
    const bytes = progress * (part.end - part.start);
    total += bytes - (sentBytes.get(part) ?? 0);
    sentBytes.set(part, bytes);
    reportProgress(total / size);
  };
}

async function startUpload(sendRequest: SendRequest, key: string, info: FileInfo): Promise<UploadRecord> {
  const { body } = await sendRequest({ method: 'POST', key, query: { partBytes: String(PART_BYTES) } });
  const record = { ...info, key, uploadId: JSON.parse(body).uploadId, checksums: {} };
  uploadRecords.save(record);
  return record;
}

type Upload = Source & { sendRequest: SendRequest; record: UploadRecord; parts: Part[] };

async function listStoredParts({ sendRequest, record: { key, uploadId } }: Upload): Promise<StoredPart[]> {
  const { body } = await sendRequest({ method: 'GET', key, query: { uploadId } });
  return JSON.parse(body).parts;
}

async function uploadPart({ sendRequest, file, record }: Upload, part: Part, onProgress: (progress: number) => void) {
  const { key, uploadId } = record;
  const [response, checksum] = await Promise.all([
    sendRequest({
      method: 'PUT',
      key,
      query: { uploadId, partNumber: String(part.number) },
      body: { file, range: part, onProgress },
    }),
    readChecksum(file, part),
  ]);
  verifyChecksum(response, checksum);
  return { partNumber: part.number, etag: response.headers.etag ?? '', checksum: toCrcText(checksum) };
}

/** Resolves to all parts, including those that were stored before. */
async function uploadMissingParts(upload: Upload, storedParts: StoredPart[]) {
  const { file, record, parts, onProgress } = upload;
  const { checksums } = record;
  const countProgress = createProgressCounter(record.size, onProgress);
  const finishedParts: StoredPart[] = [];

  async function findStored(part: Part) {
    const stored = storedParts.find(({ partNumber }) => partNumber === part.number);
    // If the response to the part was lost, its checksum was not saved.
    const expected = stored && (checksums[part.number] ?? toCrcText(await readChecksum(file, part)));
    return stored?.checksum === expected ? stored : undefined;
  }

  await forEachConcurrently(parts, CONCURRENT_PARTS, async (part) => {
    const finished =
      (await findStored(part)) ?? (await uploadPart(upload, part, (progress) => countProgress(part, progress)));
    finishedParts[part.number - 1] = finished;
    checksums[part.number] = finished.checksum;
    uploadRecords.save(record);
    countProgress(part, 1);
  });
  return finishedParts;
}

/** The checksum of the whole file. */
const joinChecksums = ({ parts, record }: Upload) =>
  parts.reduce(
    (joined, { number, start, end }) => joinCrc64(joined, fromCrcText(record.checksums[number] ?? '0'), end - start),
    0n,
  );

async function uploadAndComplete(upload: Upload, storedParts: StoredPart[]) {
  const { key, uploadId } = upload.record;
  const body = JSON.stringify({ parts: await uploadMissingParts(upload, storedParts) });
  const response = await upload.sendRequest({ method: 'POST', key, query: { uploadId }, body });
  uploadRecords.remove(key);
  return verifyChecksum(response, joinChecksums(upload));
}

/** Call it if the storage no longer has the upload: it may be complete, and only the last response was lost. */
async function findCompleted(upload: Upload) {
  const { key } = upload.record;
  uploadRecords.remove(key);
  const checksum = toCrcText(joinChecksums(upload));
  const object = await upload.sendRequest({ method: 'HEAD', key }).catch(() => undefined);
  if (object?.headers[CHECKSUM_HEADER] !== checksum) throw new ResumeError();
  return checksum;
}

function findRecord(key: string, info: FileInfo) {
  const record = uploadRecords.find(key, info);
  if (!record || record.modifiedAt === info.modifiedAt) return record;
  // The file may be a new copy of the same video. Without saved checksums, its parts are compared with the stored ones.
  return { ...record, ...info, checksums: {} };
}

/** Resolves to the storage's checksum of the whole file. */
export async function uploadInParts(sendRequest: SendRequest, source: Source, info: FileInfo) {
  const savedRecord = findRecord(source.key, info);
  const record = savedRecord ?? (await startUpload(sendRequest, source.key, info));
  const upload = { ...source, sendRequest, record, parts: splitIntoParts(info.size) };
  try {
    return await uploadAndComplete(upload, savedRecord ? await listStoredParts(upload) : []);
  } catch (error) {
    if (error instanceof StorageError && error.status === NOT_FOUND) return findCompleted(upload);
    throw error;
  }
}
