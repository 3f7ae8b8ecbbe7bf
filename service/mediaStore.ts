import { randomUUID } from 'node:crypto';
import { createReadStream, createWriteStream, existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { crc64, fromCrcText, joinCrc64, toCrcText } from '../packages/platform/src/objectStorage/crc64.ts';
import { createHttpError } from './errors.ts';

export type StoredPart = { partNumber: number; checksum: string; bytes: number };

/** Bytes of each part of an upload, and of the whole file if known. */
type Plan = { partBytes: number; size?: number };

export class NotFoundError extends Error {
  readonly statusCode = 404;
}

const DATA = 'data';
const PLAN = 'plan.json';
const PART = /^(\d+)-(\w+)-(\d+)$/;

const getPartName = ({ partNumber, checksum, bytes }: StoredPart) => `${partNumber}-${checksum}-${bytes}`;

/** Saves a stream in a file. Returns its checksum and size. */
async function saveStream(body: Readable, file: string, options: { flags: 'w' | 'r+'; start?: number }) {
  let crc = 0n;
  let bytes = 0;
  async function* measure(chunks: AsyncIterable<Uint8Array>) {
    for await (const chunk of chunks) {
      crc = crc64(chunk, crc);
      bytes += chunk.length;
      yield chunk;
    }
  }
  await pipeline(body, measure, createWriteStream(file, options));
  return { checksum: toCrcText(crc), bytes };
}

/**
 * An object storage in a directory, where the key of an object is its path. An unfinished upload is a folder with one
 * data file, into which all parts are written, and an empty file for each received part.
 */
export function openMediaStore(directory: string) {
  function getPath(key: string) {
    const file = path.join(directory, key);
    if (!file.startsWith(path.join(directory, 'resources', path.sep))) throw new NotFoundError('Invalid key');
    return file;
  }

  const getUploadFolder = (uploadId: string) => path.join(directory, 'unfinished', path.basename(uploadId));

  async function readPlan(uploadId: string): Promise<Plan> {
    const text = await readFile(path.join(getUploadFolder(uploadId), PLAN), 'utf8').catch(() => {
      throw new NotFoundError('No such upload');
    });
    return JSON.parse(text);
  }

  async function listParts(uploadId: string): Promise<StoredPart[]> {
    await readPlan(uploadId);
    return (await readdir(getUploadFolder(uploadId)))
      .map((name) => PART.exec(name))
      .filter((match) => match !== null)
      .map(([, number, checksum = '', bytes]) => ({ partNumber: Number(number), checksum, bytes: Number(bytes) }))
      .sort((a, b) => a.partNumber - b.partNumber);
  }

  async function getChecksum(key: string) {
    let crc = 0n;
    try {
      for await (const chunk of createReadStream(getPath(key))) crc = crc64(chunk, crc);
    } catch {
      throw new NotFoundError('No such object');
    }
    return toCrcText(crc);
  }

  /** Never replaces an object with a different file, because anyone can read the key in its URL. */
  async function moveToKey(source: string, key: string, checksum: string) {
    const file = getPath(key);
    if (existsSync(file) && (await getChecksum(key)) !== checksum)
      throw createHttpError(409, 'The key belongs to another file');
    await mkdir(path.dirname(file), { recursive: true });
    await rename(source, file);
    return checksum;
  }

  return {
    getPath,
    listParts,
    getChecksum,
    /** Continues the upload if it has been started before. */
    async startUpload(uploadId: string, plan: Plan) {
      const folder = getUploadFolder(uploadId);
      await mkdir(folder, { recursive: true });
      await writeFile(path.join(folder, DATA), '', { flag: 'a' });
      await writeFile(path.join(folder, PLAN), JSON.stringify(plan));
    },
    async put(key: string, body: Readable) {
      const temporaryFile = path.join(directory, 'unfinished', randomUUID());
      await mkdir(path.dirname(temporaryFile), { recursive: true });
      try {
        const { checksum } = await saveStream(body, temporaryFile, { flags: 'w' });
        return await moveToKey(temporaryFile, key, checksum);
      } finally {
        await rm(temporaryFile, { force: true });
      }
    },
    async putPart(uploadId: string, partNumber: number, body: Readable) {
      const folder = getUploadFolder(uploadId);
      const { partBytes } = await readPlan(uploadId);
      for (const part of await listParts(uploadId))
        if (part.partNumber === partNumber) await rm(path.join(folder, getPartName(part)), { force: true });
      const start = (partNumber - 1) * partBytes;
      const part = {
        partNumber,
        ...(await saveStream(body, path.join(folder, DATA), { flags: 'r+', start })),
      };
      await writeFile(path.join(folder, getPartName(part)), '');
      return part.checksum;
    },
    /** Whether all parts have arrived. */
    async isUploadComplete(uploadId: string) {
      const { partBytes, size } = await readPlan(uploadId);
      const parts = await listParts(uploadId);
      const hasNoGaps = parts.every(
        ({ partNumber, bytes }, index) =>
          partNumber === index + 1 && (bytes === partBytes || (bytes < partBytes && partNumber === parts.length)),
      );
      return hasNoGaps && (size === undefined || size === parts.reduce((sum, { bytes }) => sum + bytes, 0));
    },
    /** Turns the uploaded parts into an object. */
    async completeUpload(uploadId: string, key: string) {
      const parts = await listParts(uploadId);
      const crc = parts.reduce((sum, { checksum, bytes }) => joinCrc64(sum, fromCrcText(checksum), bytes), 0n);
      const checksum = await moveToKey(path.join(getUploadFolder(uploadId), DATA), key, toCrcText(crc));
      await rm(getUploadFolder(uploadId), { recursive: true });
      return checksum;
    },
    remove: (key: string) => rm(getPath(key), { force: true }),
  };
}
