import { toDisplayUri } from 'platform/src/files/displayUri';

const FILE_PREFIX = 'file://';
const ESCAPE = /(%[0-9a-f]{2})/i;
/** Half of a character pair, which no address can hold. */
const LONE_SURROGATE = /[\uD800-\uDFFF]/gu;

function encodeSegment(segment: string) {
  try {
    return encodeURIComponent(decodeURIComponent(segment));
  } catch {
    // A stray "%": what can be read as an escape stays one, the rest is taken as it stands.
    const parts = segment.split(ESCAPE);
    return parts.map((part, index) => (index % 2 ? part.toUpperCase() : encodeURIComponent(part))).join('');
  }
}

/**
 * The address of a local file as players and image views can open it: names with spaces, Chinese characters, "#" or
 * "%" come encoded from some sources and plain from others. Other addresses stay as they are.
 */
export function normalizeLocalVideoUriForPlayback(uri: string) {
  if (!uri.startsWith(FILE_PREFIX)) return uri;
  const path = uri.slice(FILE_PREFIX.length).replace(LONE_SURROGATE, '\uFFFD');
  return FILE_PREFIX + path.split('/').map(encodeSegment).join('/');
}

/** Where an image view or a player opens a file, whichever form its address has. */
export const toPlayableUri = (uri: string) => toDisplayUri(normalizeLocalVideoUriForPlayback(uri));
