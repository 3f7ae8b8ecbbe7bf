/** The app adds the paths of its pages here, so that a wrong path does not compile. */
// biome-ignore lint/suspicious/noEmptyInterface: the app extends it
export interface AppPages {}

/** The path of a page, with or without its group. */
export type PagePath = AppPages extends { path: infer Path extends string } ? Path : `/${string}`;

let pages: ReadonlySet<string> = new Set();

const withoutGroups = (name: string) => name.replace(/\([^/]*\)(\/|$)/g, '');

/** `names`: the router's files without their ending, like "(videoClip)/category". */
export function registerPages(names: Iterable<string>) {
  const fullNames = Array.from(names, (name) => name.replace(/(^|\/)index$/, ''));
  pages = new Set([...fullNames, ...fullNames.map(withoutGroups)]);
}

const toPageName = (path: string) => (path.split(/[?#]/)[0] ?? '').replace(/^\/|\/$/g, '');

/** For paths from the service, links and web pages, which may name pages of other versions. A query is allowed. */
export const hasPage = (path: string): path is PagePath => pages.has(toPageName(path));

/** The tabs are below all other pages, so opening a tab closes those pages. */
export function isTab(path: string) {
  const name = toPageName(path);
  return name === '' || name.startsWith('(tabs)') || pages.has(`(tabs)/${name}`);
}

/** Whether `path` opens `page`, even if it lacks the page's group. */
export const isPathOf = (path: string, page: string) =>
  [toPageName(page), withoutGroups(toPageName(page))].includes(toPageName(path));
