import { decodeUri } from 'platform/src/files/localPath';

const toExtension = (text: string) => {
  const dot = text.lastIndexOf('.');
  return dot < 0 ? undefined : text.slice(dot).toLowerCase();
};

/** Of an address: what comes after the file's name does not count. */
const getAddressExtension = (address: string) =>
  toExtension(decodeUri(address.replace(/\?.*$/s, '').replace(/#.*$/s, '').replace(/^.*\//s, '')));

/** Whether a sound's file may be used, by its name or, when it has none, by its address. */
export function isAudioExtensionAllowed(
  name: string | undefined,
  uri: string | undefined,
  allowedExtensions: readonly string[],
) {
  if (allowedExtensions.length === 0) return true;
  const ownName = name?.trim();
  // A name may look like an address, or hold a "#" or "?" of its own.
  const extensions = ownName ? [getAddressExtension(ownName), toExtension(ownName)] : [getAddressExtension(uri ?? '')];
  return allowedExtensions.some((allowed) => extensions.includes(allowed.toLowerCase()));
}
