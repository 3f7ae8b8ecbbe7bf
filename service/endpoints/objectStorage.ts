import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import { json } from 'node:stream/consumers';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { httpError } from '../failures.ts';
import type { openMediaStore } from '../mediaStore.ts';
import type { StorageAccess } from '../storageAccess.ts';

type Storage = {
  prefix: string;
  store: ReturnType<typeof openMediaStore>;
  access: StorageAccess;
};

const MAX_PARTS = 10_000;
const MAX_PART_BYTES = 1024 ** 3;

/** Parts are written to their places: a wild number would make a file without end. */
function readLimited(text: string | undefined, most: number) {
  const value = Number(text);
  if (!Number.isInteger(value) || value < 1 || value > most) throw httpError(400, 'The number is out of range');
  return value;
}

type Query = { partBytes?: string; uploadId?: string; partNumber?: string; jpegOf?: string };
type StorageCall = { Params: { '*': string }; Querystring: Query; Body: Readable | undefined };

const etagOf = (checksum: string) => `"${checksum}"`;
const answer = (reply: FastifyReply, checksum: string) =>
  reply.headers({ etag: etagOf(checksum), 'x-checksum-crc64': checksum }).send('');

/** Takes files, whole or in parts, from those who may write. */
export async function registerObjectStorage(app: FastifyInstance, { prefix, store, access }: Storage) {
  async function finish(uploadId: string, key: string, body: Readable) {
    const { parts } = (await json(body)) as { parts: { partNumber: number; etag: string }[] };
    const stored = await store.listParts(uploadId);
    const isSame = stored.every(
      ({ partNumber, checksum }, index) =>
        parts[index]?.partNumber === partNumber && parts[index].etag === etagOf(checksum),
    );
    if (!isSame || parts.length !== stored.length || !(await store.isWhole(uploadId)))
      throw httpError(400, 'The parts make no whole');
    return store.complete(uploadId, key);
  }

  async function copyAsJpeg(from: string, to: string) {
    const { default: sharp } = await import('sharp');
    const read = sharp(store.fileOf(from)).rotate().jpeg().toBuffer();
    const photo = await read.catch(() => {
      throw httpError(415, 'The photo cannot be read');
    });
    await store.put(to, Readable.from([photo]));
  }

  await app.register(
    async (storage) => {
      storage.removeAllContentTypeParsers();
      // Files are written as they arrive.
      storage.addContentTypeParser('*', (_request, body, done) => done(null, body));
      storage.addHook<StorageCall>('onRequest', async (request) => {
        if (!access.admit(request, request.params['*'])) throw httpError(403, 'The credentials are wrong or expired');
      });
      storage.put<StorageCall>('/*', async ({ params, query: { uploadId, partNumber }, body }, reply) => {
        if (!body) throw httpError(400, 'There is no file');
        const key = params['*'];
        return answer(
          reply,
          await (uploadId ? store.putPart(uploadId, readLimited(partNumber, MAX_PARTS), body) : store.put(key, body)),
        );
      });
      storage.head<StorageCall>('/*', async ({ params }, reply) => answer(reply, await store.checksumOf(params['*'])));
      storage.get<StorageCall>('/*', { exposeHeadRoute: false }, async ({ query }) => {
        const parts = await store.listParts(query.uploadId ?? '');
        return { parts: parts.map((part) => ({ ...part, etag: etagOf(part.checksum) })) };
      });
      storage.post<StorageCall>('/*', async ({ params, query: { partBytes, uploadId, jpegOf }, body }, reply) => {
        const key = params['*'];
        if (uploadId && body) return answer(reply, await finish(uploadId, key, body));
        if (jpegOf) {
          await copyAsJpeg(jpegOf, key);
          return {};
        }
        const started = randomUUID();
        await store.start(started, { partBytes: readLimited(partBytes, MAX_PART_BYTES) });
        return { uploadId: started };
      });
    },
    { prefix },
  );
}
