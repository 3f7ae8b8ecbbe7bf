import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';

/** Files that a CDN serves in production. */
const CDN_URL = /^https?:\/\/[^/]+\/(samples|resources|storage\/comics)\//;
const SIGNATURE = /([?&])auth_key=[\da-f-]+(&?)/g;

/** `text`: a URL, or a text that contains URLs. */
export const removeSignatures = (text: string) =>
  text.replace(SIGNATURE, (_signature, separator, next) => (next ? separator : ''));

/** Each signature starts with its number. */
let signatureCount = 0;
let firstValidSignature = 0;

function signUrl(_key: string, value: unknown) {
  if (typeof value !== 'string' || !CDN_URL.test(value)) return value;
  const url = removeSignatures(value);
  signatureCount += 1;
  return `${url}${url.includes('?') ? '&' : '?'}auth_key=${signatureCount}-${randomUUID()}`;
}

/** Adds a new signature to each URL of the CDN, so that each response has other URLs for the same files, like in production. */
export const signUrls = (data: unknown) => JSON.parse(JSON.stringify(data, signUrl));

/** For tests: all URLs that were signed until now have expired. */
export function expireSignedUrls() {
  firstValidSignature = signatureCount + 1;
}

export const rejectExpiredUrls = (app: FastifyInstance) =>
  app.addHook<{ Querystring: { auth_key?: string } }>('onRequest', async ({ query: { auth_key = '' } }, reply) => {
    if (Number.parseInt(auth_key, 10) < firstValidSignature) return reply.code(403).send('这个地址已过期');
  });
