// The browser's URL omits the route group, and some groups have pages of the same name. To open the right page after a
// reload, this module saves the full path. Import it before the router, which reads the URL when its code loads.

const PATH_KEY = 'phone.page';

const savedPath = sessionStorage.getItem(PATH_KEY);
if (savedPath?.replace(/\/\([^/]*\)/g, '') === location.pathname)
  history.replaceState(history.state, '', savedPath + location.search + location.hash);

/** `getPath` may return undefined until the router is ready. */
export const restorePathOnReload = (getPath: () => string | undefined) =>
  addEventListener('pagehide', () => sessionStorage.setItem(PATH_KEY, getPath() ?? ''));
