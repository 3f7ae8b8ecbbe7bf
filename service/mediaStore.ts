import { randomUUID } from 'node:crypto';
import { createReadStream, createWriteStream, existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { crc64, fromCrcText, joinCrc64, toCrcText } from '../packages/platform/src/objectStorage/crc64.ts';
import { httpError } from './failures.ts';

export type StoredPart = { partNumber: number; checksum: string; bytes: number };

/** How an unfinished upload is divided. The size is only known of those that the service itself planned. */
type Plan = { partBytes: number; size?: number };

/** What an address asks for is not there. */
export class Missing extends Error {
  readonly statusCode = 404;
}

const DATA = 'data';
const PLAN = 'plan.json';
const PART = /^(\d+)-(\w+)-(\d+)$/;

const partName = ({ partNumber, checksum, bytes }: StoredPart) => `${partNumber}-${checksum}-${bytes}`;

/** Writes what arrives into a file and tells what it was. */
async function receive(body: Readable, file: string, place: { flags: 'w' | 'r+'; start?: number }) {
  let sum = 0n;
  let bytes = 0;
  async function* watch(chunks: AsyncIterable<Uint8Array>) {
    for await (const chunk of chunks) {
      sum = crc64(chunk, sum);
      bytes += chunk.length;
      yield chunk;
    }
  }
  await pipeline(body, watch, createWriteStream(file, place));
  return { checksum: toCrcText(sum), bytes };
}

/**
 * The files of an object storage, in a directory. Objects lie under their keys. An unfinished upload is a folder: its
 * parts are written to their places in one file, and an empty file for each tells that it is there.
 */
export function openMediaStore(directory: string) {
  function fileOf(key: string) {
    const file = path.join(directory, key);
    if (!file.startsWith(path.join(directory, 'resources', path.sep))) throw new Missing('No such place');
    return file;
  }

  const folderOf = (uploadId: string) => path.join(directory, 'unfinished', path.basename(uploadId));

  async function readPlan(uploadId: string): Promise<Plan> {
    const text = await readFile(path.join(folderOf(uploadId), PLAN), 'utf8').catch(() => {
      throw new Missing('No such upload');
    });
    return JSON.parse(text);
  }

  async function listParts(uploadId: string): Promise<StoredPart[]> {
    await readPlan(uploadId);
    return (await readdir(folderOf(uploadId)))
      .map((name) => PART.exec(name))
      .filter((found) => found !== null)
      .map(([, number, checksum = '', bytes]) => ({ partNumber: Number(number), checksum, bytes: Number(bytes) }))
      .sort((one, other) => one.partNumber - other.partNumber);
  }

  async function checksumOf(key: string) {
    let sum = 0n;
    try {
      for await (const chunk of createReadStream(fileOf(key))) sum = crc64(chunk, sum);
    } catch {
      throw new Missing('No such object');
    }
    return toCrcText(sum);
  }

  /** A key stands for one file: who has seen its address cannot put another one in its place. */
  async function settle(written: string, key: string, checksum: string) {
    const file = fileOf(key);
    if (existsSync(file) && (await checksumOf(key)) !== checksum) throw httpError(409, 'Another file lies there');
    await mkdir(path.dirname(file), { recursive: true });
    await rename(written, file);
    return checksum;
  }

  return {
    fileOf,
    listParts,
    checksumOf,
    /** An upload that is under way goes on. */
    async start(uploadId: string, plan: Plan) {
      const folder = folderOf(uploadId);
      await mkdir(folder, { recursive: true });
      await writeFile(path.join(folder, DATA), '', { flag: 'a' });
      await writeFile(path.join(folder, PLAN), JSON.stringify(plan));
    },
    async put(key: string, body: Readable) {
      const unfinished = path.join(directory, 'unfinished', randomUUID());
      await mkdir(path.dirname(unfinished), { recursive: true });
      try {
        const { checksum } = await receive(body, unfinished, { flags: 'w' });
        return await settle(unfinished, key, checksum);
      } finally {
        await rm(unfinished, { force: true });
      }
    },
    async putPart(uploadId: string, partNumber: number, body: Readable) {
      const folder = folderOf(uploadId);
      const { partBytes } = await readPlan(uploadId);
      for (const part of await listParts(uploadId))
        if (part.partNumber === partNumber) await rm(path.join(folder, partName(part)), { force: true });
      const start = (partNumber - 1) * partBytes;
      const part = { partNumber, ...(await receive(body, path.join(folder, DATA), { flags: 'r+', start })) };
      await writeFile(path.join(folder, partName(part)), '');
      return part.checksum;
    },
    /** Whether the parts make a whole file of the planned size. */
    async isWhole(uploadId: string) {
      const { partBytes, size } = await readPlan(uploadId);
      const parts = await listParts(uploadId);
      const isGapless = parts.every(
        ({ partNumber, bytes }, index) =>
          partNumber === index + 1 && (bytes === partBytes || (bytes < partBytes && partNumber === parts.length)),
      );
      return isGapless && (size === undefined || size === parts.reduce((sum, { bytes }) => sum + bytes, 0));
    },
    /** Makes the upload an object. */
    async complete(uploadId: string, key: string) {
      const parts = await listParts(uploadId);
      const joined = parts.reduce((sum, { checksum, bytes }) => joinCrc64(sum, fromCrcText(checksum), bytes), 0n);
      const checksum = await settle(path.join(folderOf(uploadId), DATA), key, toCrcText(joined));
      await rm(folderOf(uploadId), { recursive: true });
      return checksum;
    },
    remove: (key: string) => rm(fileOf(key), { force: true }),
  };
}
