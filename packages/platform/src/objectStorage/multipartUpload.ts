import type { FileFacts } from '../files/files.types';
import { forEachConcurrently } from '../fileTransfer/forEachConcurrently';
import { createPercentReporter } from '../fileTransfer/percentReporter';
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
  const report = createPercentReporter(onProgress);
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

type Transfer = Source & { ask: AskStorage; record: UploadRecord; parts: Part[] };

async function listStored({ ask, record: { key, uploadId } }: Transfer): Promise<StoredPart[]> {
  const { body } = await ask({ method: 'GET', key, query: { uploadId } });
  return JSON.parse(body).parts;
}

async function sendPart({ ask, file, record }: Transfer, part: Part, onSent: (share: number) => void) {
  const { key, uploadId } = record;
  const [answer, sum] = await Promise.all([
    ask({
      method: 'PUT',
      key,
      query: { uploadId, partNumber: String(part.number) },
      body: { file, range: part, onSent },
    }),
    checksumOf(file, part),
  ]);
  storedChecksum(answer, sum);
  return { partNumber: part.number, etag: answer.headers.etag ?? '', checksum: toCrcText(sum) };
}

/** Sends what the storage does not have yet. Resolves with all parts as it knows them. */
async function sendMissing(transfer: Transfer, stored: StoredPart[]) {
  const { file, record, parts, onProgress } = transfer;
  const { checksums } = record;
  const count = countBytes(record.size, onProgress);
  const done: StoredPart[] = [];

  async function findStored(part: Part) {
    const found = stored.find(({ partNumber }) => partNumber === part.number);
    // Where the answer to a part got lost, only the file tells whether the storage has it.
    const expected = found && (checksums[part.number] ?? toCrcText(await checksumOf(file, part)));
    return found?.checksum === expected ? found : undefined;
  }

  await forEachConcurrently(parts, PARTS_AT_A_TIME, async (part) => {
    const finished = (await findStored(part)) ?? (await sendPart(transfer, part, (share) => count(part, share)));
    done[part.number - 1] = finished;
    checksums[part.number] = finished.checksum;
    uploadRecords.save(record);
    count(part, 1);
  });
  return done;
}

/** Of the whole file, from those of its parts. */
const joinChecksums = ({ parts, record }: Transfer) =>
  parts.reduce(
    (joined, { number, start, end }) => joinCrc64(joined, fromCrcText(record.checksums[number] ?? '0'), end - start),
    0n,
  );

async function sendAndComplete(transfer: Transfer, stored: StoredPart[]) {
  const { key, uploadId } = transfer.record;
  const body = JSON.stringify({ parts: await sendMissing(transfer, stored) });
  const answer = await transfer.ask({ method: 'POST', key, query: { uploadId }, body });
  uploadRecords.remove(key);
  return storedChecksum(answer, joinChecksums(transfer));
}

/** For an upload that the storage does not know: perhaps it was complete, and only the last answer got lost. */
async function findComplete(transfer: Transfer) {
  const { key } = transfer.record;
  uploadRecords.remove(key);
  const checksum = toCrcText(joinChecksums(transfer));
  const object = await transfer.ask({ method: 'HEAD', key }).catch(() => undefined);
  if (object?.headers[CHECKSUM_HEADER] !== checksum) throw new ResumeError();
  return checksum;
}

/** Resolves with the storage's checksum of the whole file. */
export async function sendInParts(ask: AskStorage, source: Source, facts: FileFacts) {
  const earlier = uploadRecords.find(source.key, facts);
  const record = earlier ?? (await start(ask, source.key, facts));
  const transfer = { ...source, ask, record, parts: partsOf(facts.size) };
  try {
    return await sendAndComplete(transfer, earlier ? await listStored(transfer) : []);
  } catch (error) {
    if (error instanceof StorageError && error.status === NOT_FOUND) return findComplete(transfer);
    throw error;
  }
}
