import type { RoutePath } from 'expo-router';

/** The address of a page, with or without its group. Each file in `routes` adds its own. */
export type PageAddress = Exclude<RoutePath, '/[...any]'>;

let pages: ReadonlySet<string> = new Set();

const withoutGroups = (name: string) => name.replace(/\([^/]*\)(\/|$)/g, '');

/** The router's own list, as file names without ending: "(videoClip)/category". */
export function rememberPages(names: Iterable<string>) {
  const full = Array.from(names, (name) => name.replace(/(^|\/)index$/, ''));
  pages = new Set([...full, ...full.map(withoutGroups)]);
}

/**
 * The service, links and web pages also name pages that this version of the app does not have. Such an address may
 * have a query.
 */
export const isPageBuilt = (address: string): address is PageAddress =>
  pages.has((address.split(/[?#]/)[0] ?? '').replace(/^\/|\/$/g, ''));
