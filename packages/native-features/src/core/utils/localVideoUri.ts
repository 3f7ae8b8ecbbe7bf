import { toDisplayUri } from 'platform/src/files/displayUri';

const FILE_PREFIX = 'file://';
const ESCAPE = /(%[0-9a-f]{2})/i;
/** Half of a surrogate pair, which can't be encoded. */
const LONE_SURROGATE = /[\uD800-\uDFFF]/gu;

function encodeSegment(segment: string) {
  try {
    return encodeURIComponent(decodeURIComponent(segment));
  } catch {
    // The name contains a plain "%". Valid escapes stay, and everything else is encoded.
    const parts = segment.split(ESCAPE);
    return parts.map((part, index) => (index % 2 ? part.toUpperCase() : encodeURIComponent(part))).join('');
  }
}

/**
 * Encodes the URI of a local file for players and image views. Names with spaces, Chinese characters, "#" or "%" are
 * encoded by some sources and plain from others. Other URIs stay unchanged.
 */
export function normalizeLocalVideoUriForPlayback(uri: string) {
  if (!uri.startsWith(FILE_PREFIX)) return uri;
  const path = uri.slice(FILE_PREFIX.length).replace(LONE_SURROGATE, '\uFFFD');
  return FILE_PREFIX + path.split('/').map(encodeSegment).join('/');
}

/** The URI by which players and image views open a file. */
export const toPlayableUri = (uri: string) => toDisplayUri(normalizeLocalVideoUriForPlayback(uri));
