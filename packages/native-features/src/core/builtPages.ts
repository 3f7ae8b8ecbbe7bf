let pages: ReadonlySet<string> = new Set();

/** The router's own list, as file names without ending: "(videoClip)/category". */
export function rememberPages(names: ReadonlySet<string>) {
  pages = names;
}

/** Menus and tiles also name pages that this version of the app does not have. */
export const isPageBuilt = (pathname: string) => {
  const name = pathname.replace(/^\//, '');
  return pages.has(name) || pages.has(`${name}/index`);
};
