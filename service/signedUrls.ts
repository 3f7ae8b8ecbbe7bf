import { randomUUID } from 'node:crypto';

/** Files that a CDN serves in production. */
const CDN_URL = /^https?:\/\/[^/]+\/(samples|resources)\//;
const SIGNATURE = /([?&])auth_key=[\da-f-]+(&?)/g;

/** `text`: a URL, or a text that contains URLs. */
export const removeSignatures = (text: string) =>
  text.replace(SIGNATURE, (_signature, separator, next) => (next ? separator : ''));

/**
 * A replacer for `JSON.stringify`. Signs all URLs of the CDN anew, so that each response contains other URLs for the same
 * files, like in production.
 */
export function signUrls(_key: string, value: unknown) {
  if (typeof value !== 'string' || !CDN_URL.test(value)) return value;
  const url = removeSignatures(value);
  return `${url}${url.includes('?') ? '&' : '?'}auth_key=${randomUUID()}`;
}
