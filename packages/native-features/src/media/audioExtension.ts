import { decodeUri } from 'platform/src/files/localPath';

const getExtension = (text: string) => {
  const dot = text.lastIndexOf('.');
  return dot < 0 ? undefined : text.slice(dot).toLowerCase();
};

/** Ignores the query and the fragment. */
const getUriExtension = (uri: string) =>
  getExtension(decodeUri(uri.replace(/\?.*$/s, '').replace(/#.*$/s, '').replace(/^.*\//s, '')));

/** Checks the file's name, or its URI if it has no name. */
export function isAudioExtensionAllowed(
  name: string | undefined,
  uri: string | undefined,
  allowedExtensions: readonly string[],
) {
  if (allowedExtensions.length === 0) return true;
  const trimmedName = name?.trim();
  // The name can be a URL, or a file name that contains "#" or "?".
  const extensions = trimmedName
    ? [getUriExtension(trimmedName), getExtension(trimmedName)]
    : [getUriExtension(uri ?? '')];
  return allowedExtensions.some((allowed) => extensions.includes(allowed.toLowerCase()));
}
