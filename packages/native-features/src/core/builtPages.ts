let pages: ReadonlySet<string> = new Set();

const withoutGroups = (name: string) => name.replace(/\([^/]*\)(\/|$)/g, '');

/** The router's own list, as file names without ending: "(videoClip)/category". */
export function rememberPages(names: Iterable<string>) {
  const full = Array.from(names, (name) => name.replace(/(^|\/)index$/, ''));
  pages = new Set([...full, ...full.map(withoutGroups)]);
}

/**
 * Menus, tasks and web pages also name pages that this version of the app does not have. The address may leave out the
 * group and may have a query.
 */
export const isPageBuilt = (address: string) => pages.has((address.split(/[?#]/)[0] ?? '').replace(/^\/|\/$/g, ''));
