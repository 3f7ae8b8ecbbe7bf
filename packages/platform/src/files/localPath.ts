const SCHEME = 'file://';

function decode(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** The plain path that a "file://" address stands for. A plain path is taken as it is, "%" signs included. */
export const toPath = (address: string) =>
  address.startsWith(SCHEME) ? address.slice(SCHEME.length).split('/').map(decode).join('/') : address;

export const toFileAddress = (address: string) => SCHEME + toPath(address).split('/').map(encodeURIComponent).join('/');
