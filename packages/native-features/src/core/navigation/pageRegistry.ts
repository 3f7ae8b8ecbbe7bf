/** An app that has all pages names its addresses here: a wrong one does not compile. */
// biome-ignore lint/suspicious/noEmptyInterface: the app adds to it
export interface AppPages {}

/** The address of a page, with or without its group. */
export type PagePath = AppPages extends { address: infer Address extends string } ? Address : `/${string}`;

let pages: ReadonlySet<string> = new Set();

const withoutGroups = (name: string) => name.replace(/\([^/]*\)(\/|$)/g, '');

/** The router's own list, as file names without ending: "(videoClip)/category". */
export function registerPages(names: Iterable<string>) {
  const full = Array.from(names, (name) => name.replace(/(^|\/)index$/, ''));
  pages = new Set([...full, ...full.map(withoutGroups)]);
}

const toName = (address: string) => (address.split(/[?#]/)[0] ?? '').replace(/^\/|\/$/g, '');

/**
 * The service, links and web pages also name pages that this version of the app does not have. Such an address may
 * have a query.
 */
export const hasPage = (address: string): address is PagePath => pages.has(toName(address));

/** The tabs lie below all other pages, which close when one of them comes to the front. */
export function isTab(address: string) {
  const name = toName(address);
  return name === '' || name.startsWith('(tabs)') || pages.has(`(tabs)/${name}`);
}

/** An address may leave out the group of its page. */
export const isPathOf = (address: string, page: string) =>
  [toName(page), withoutGroups(toName(page))].includes(toName(address));
