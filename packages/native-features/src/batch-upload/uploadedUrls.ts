/** Returns the URL of an uploaded file, and any other text unchanged. */
export type MapUri = (text: string) => string;

const removeScheme = (uri: string) => uri.replace(/^file:\/\//, '');
const removeFragment = (uri: string) => uri.replace(/#[\s\S]*$/, '');

/**
 * Forms refer to the same file with or without "file://", and with or without the fragment that iPhones append. As a file
 * name can also contain a "#", the path with the fragment is tried first.
 */
export function createUriMapper(uploads: Iterable<readonly [source: string, upload: { url: string }]>): MapUri {
  const files = [...uploads].map(([source, { url }]) => [removeScheme(source), url] as const);
  const urls = new Map(files);
  const urlsWithoutFragment = new Map(files.map(([path, url]) => [removeFragment(path), url]));
  return (text) => {
    const path = removeScheme(text);
    return urls.get(path) ?? urlsWithoutFragment.get(removeFragment(path)) ?? text;
  };
}
