import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import { json } from 'node:stream/consumers';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { createHttpError } from '../errors.ts';
import type { openMediaStore } from '../mediaStore.ts';
import type { StorageAccess } from '../storageAccess.ts';

type Storage = {
  prefix: string;
  store: ReturnType<typeof openMediaStore>;
  access: StorageAccess;
};

const MAX_PARTS = 10_000;
const MAX_PART_BYTES = 1024 ** 3;

/** Reads the size or number of a part. They determine its position, so wrong values could create a huge file. */
function parseLimited(text: string | undefined, max: number) {
  const value = Number(text);
  if (!Number.isInteger(value) || value < 1 || value > max) throw createHttpError(400, 'The number is out of range');
  return value;
}

type Query = { partBytes?: string; uploadId?: string; partNumber?: string; jpegOf?: string };
type StorageRequest = { Params: { '*': string }; Querystring: Query; Body: Readable | undefined };

const getEtag = (checksum: string) => `"${checksum}"`;
const sendChecksum = (reply: FastifyReply, checksum: string) =>
  reply.headers({ etag: getEtag(checksum), 'x-checksum-crc64': checksum }).send('');

/** Receives whole files and multipart uploads. */
export async function registerObjectStorage(app: FastifyInstance, { prefix, store, access }: Storage) {
  async function completeUpload(uploadId: string, key: string, body: Readable) {
    const { parts } = (await json(body)) as { parts: { partNumber: number; etag: string }[] };
    const storedParts = await store.listParts(uploadId);
    const hasSameParts = storedParts.every(
      ({ partNumber, checksum }, index) =>
        parts[index]?.partNumber === partNumber && parts[index].etag === getEtag(checksum),
    );
    if (!hasSameParts || parts.length !== storedParts.length || !(await store.isUploadComplete(uploadId)))
      throw createHttpError(400, 'Parts are missing or have changed');
    return store.completeUpload(uploadId, key);
  }

  async function copyAsJpeg(from: string, to: string) {
    const { default: sharp } = await import('sharp');
    const conversion = sharp(store.getPath(from)).rotate().jpeg().toBuffer();
    const photo = await conversion.catch(() => {
      throw createHttpError(415, 'The photo cannot be read');
    });
    await store.put(to, Readable.from([photo]));
  }

  await app.register(
    async (storage) => {
      storage.removeAllContentTypeParsers();
      // Streams files to the disk instead of parsing them.
      storage.addContentTypeParser('*', (_request, body, done) => done(null, body));
      storage.addHook<StorageRequest>('onRequest', async (request) => {
        if (!access.authorizeUpload(request, request.params['*']))
          throw createHttpError(403, 'The credentials are wrong or expired');
      });
      storage.put<StorageRequest>('/*', async ({ params, query: { uploadId, partNumber }, body }, reply) => {
        if (!body) throw createHttpError(400, 'The file is missing');
        const key = params['*'];
        return sendChecksum(
          reply,
          await (uploadId ? store.putPart(uploadId, parseLimited(partNumber, MAX_PARTS), body) : store.put(key, body)),
        );
      });
      storage.head<StorageRequest>('/*', async ({ params }, reply) =>
        sendChecksum(reply, await store.getChecksum(params['*'])),
      );
      storage.get<StorageRequest>('/*', { exposeHeadRoute: false }, async ({ query }) => {
        const parts = await store.listParts(query.uploadId ?? '');
        return { parts: parts.map((part) => ({ ...part, etag: getEtag(part.checksum) })) };
      });
      storage.post<StorageRequest>('/*', async ({ params, query: { partBytes, uploadId, jpegOf }, body }, reply) => {
        const key = params['*'];
        if (uploadId && body) return sendChecksum(reply, await completeUpload(uploadId, key, body));
        if (jpegOf) {
          await copyAsJpeg(jpegOf, key);
          return {};
        }
        const newUploadId = randomUUID();
        await store.startUpload(newUploadId, { partBytes: parseLimited(partBytes, MAX_PART_BYTES) });
        return { uploadId: newUploadId };
      });
    },
    { prefix },
  );
}
