import { randomUUID } from 'node:crypto';

/** Files that a CDN serves in production. */
const CDN_URL = /^https?:\/\/[^/]+\/(samples|resources|storage\/comics)\//;
const SIGNATURE = /([?&])auth_key=[\da-f-]+(&?)/g;

/** `text`: a URL, or a text that contains URLs. */
export const removeSignatures = (text: string) =>
  text.replace(SIGNATURE, (_signature, separator, next) => (next ? separator : ''));

function signUrl(_key: string, value: unknown) {
  if (typeof value !== 'string' || !CDN_URL.test(value)) return value;
  const url = removeSignatures(value);
  return `${url}${url.includes('?') ? '&' : '?'}auth_key=${randomUUID()}`;
}

/** Adds a new signature to each URL of the CDN, so that each response has other URLs for the same files, like in production. */
export const signUrls = (data: unknown) => JSON.parse(JSON.stringify(data, signUrl));
