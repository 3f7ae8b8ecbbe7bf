import type { FileFacts } from '../files/files.types';
import { risingPercents } from '../fileTransfer/risingPercents';
import { sideBySide } from '../fileTransfer/sideBySide';
import { CHECKSUM_HEADER, checksumOf, storedChecksum } from './checksums';
import { fromCrcText, joinCrc64, toCrcText } from './crc64';
import { type AskStorage, StorageError } from './storageRequests';
import { type UploadRecord, uploadRecords } from './uploadRecords';

export const PART_BYTES = 5_242_880;
const PARTS_AT_A_TIME = 3;
const NOT_FOUND = 404;

/** The storage has thrown away what an earlier upload had sent. The next one starts from the beginning. */
export class ResumeError extends Error {
  constructor() {
    super('The storage no longer knows the upload');
    this.name = 'ResumeError';
  }
}

type Source = { file: string; key: string; onProgress: (percent: number) => void };
type Part = { number: number; start: number; end: number };
type StoredPart = { partNumber: number; etag: string; checksum: string };

const partsOf = (size: number): Part[] =>
  Array.from({ length: Math.ceil(size / PART_BYTES) }, (_, index) => ({
    number: index + 1,
    start: index * PART_BYTES,
    end: Math.min((index + 1) * PART_BYTES, size),
  }));

function countBytes(size: number, onProgress: Source['onProgress']) {
  const report = risingPercents(onProgress);
  const sent = new Map<Part, number>();
  let total = 0;
  return (part: Part, share: number) => {
    const bytes = share * (part.end - part.start);
    total += bytes - (sent.get(part) ?? 0);
    sent.set(part, bytes);
    report(total / size);
  };
}

async function start(ask: AskStorage, key: string, facts: FileFacts): Promise<UploadRecord> {
  const { body } = await ask({ method: 'POST', key, query: { partBytes: String(PART_BYTES) } });
  const record = { ...facts, key, uploadId: JSON.parse(body).uploadId, checksums: {} };
  uploadRecords.save(record);
  return record;
}

async function listParts(ask: AskStorage, { key, uploadId }: UploadRecord): Promise<StoredPart[]> {
  const { body } = await ask({ method: 'GET', key, query: { uploadId } });
  return JSON.parse(body).parts;
}

/** Sends what the storage does not have yet. Resolves with all parts as the storage knows them. */
async function sendParts(
  ask: AskStorage,
  { file, onProgress }: Source,
  record: UploadRecord,
  parts: Part[],
  stored: StoredPart[],
) {
  const { key, uploadId, checksums } = record;
  const count = countBytes(record.size, onProgress);
  const done = new Map(stored.map((part) => [part.partNumber, part]));

  /** The answer to a part may have been lost: then the file tells whether the storage has it. */
  async function isStored(part: Part) {
    const checksum = done.get(part.number)?.checksum;
    return checksum !== undefined && checksum === (checksums[part.number] ?? toCrcText(await checksumOf(file, part)));
  }

  async function send(part: Part) {
    const query = { uploadId, partNumber: String(part.number) };
    const body = { file, range: part, onSent: (share: number) => count(part, share) };
    const [answer, checksum] = await Promise.all([ask({ method: 'PUT', key, query, body }), checksumOf(file, part)]);
    storedChecksum(answer, checksum);
    done.set(part.number, {
      partNumber: part.number,
      etag: answer.headers.etag ?? '',
      checksum: toCrcText(checksum),
    });
  }

  await sideBySide(parts, PARTS_AT_A_TIME, async (part) => {
    if (!(await isStored(part))) await send(part);
    checksums[part.number] = done.get(part.number)?.checksum ?? '';
    uploadRecords.save(record);
    count(part, 1);
  });
  return parts.map(({ number }) => done.get(number));
}

/** Of the whole file, from those of its parts. */
const joinChecksums = (parts: Part[], { checksums }: UploadRecord) =>
  parts.reduce(
    (joined, { number, start, end }) => joinCrc64(joined, fromCrcText(checksums[number] ?? '0'), end - start),
    0n,
  );

/** Resolves with the storage's checksum of the whole. */
export async function sendInParts(ask: AskStorage, source: Source, facts: FileFacts) {
  const { key } = source;
  const parts = partsOf(facts.size);
  const earlier = uploadRecords.find(key, facts);
  const record = earlier ?? (await start(ask, key, facts));
  try {
    const stored = earlier ? await listParts(ask, record) : [];
    const body = JSON.stringify({ parts: await sendParts(ask, source, record, parts, stored) });
    const answer = await ask({ method: 'POST', key, query: { uploadId: record.uploadId }, body });
    uploadRecords.remove(key);
    return storedChecksum(answer, joinChecksums(parts, record));
  } catch (error) {
    if (!(error instanceof StorageError && error.status === NOT_FOUND)) throw error;
    uploadRecords.remove(key);
    // Perhaps it was complete, and only the last answer got lost.
    const object = await ask({ method: 'HEAD', key }).catch(() => undefined);
    const checksum = toCrcText(joinChecksums(parts, record));
    if (object?.headers[CHECKSUM_HEADER] !== checksum) throw new ResumeError();
    return checksum;
  }
}
