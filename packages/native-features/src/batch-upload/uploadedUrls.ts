/** Where a file of the phone is found on the web. Any other text comes back as it is. */
export type MapUri = (text: string) => string;

const toPlain = (address: string) => address.replace(/^file:\/\//, '');
const withoutNotes = (address: string) => address.replace(/#[\s\S]*$/, '');

/**
 * Forms name one and the same file with and without "file://", and with or without the notes that an iPhone appends
 * after a "#". A name may also contain a "#": then the exact form decides.
 */
export function createUriMapper(uploads: Iterable<readonly [source: string, upload: { url: string }]>): MapUri {
  const files = [...uploads].map(([source, { url }]) => [toPlain(source), url] as const);
  const exact = new Map(files);
  const shortened = new Map(files.map(([source, url]) => [withoutNotes(source), url]));
  return (text) => {
    const plain = toPlain(text);
    return exact.get(plain) ?? shortened.get(withoutNotes(plain)) ?? text;
  };
}
