/**
 * An address in the browser leaves out the page's group, and some groups have a page of the same name. So that a reload
 * opens the page that was there, its full address is kept until then. This comes before the router, which reads the
 * address as soon as its code loads.
 */
const PAGE_KEY = 'phone.page';

const page = sessionStorage.getItem(PAGE_KEY);
if (page?.replace(/\/\([^/]*\)/g, '') === location.pathname)
  history.replaceState(history.state, '', page + location.search + location.hash);

/** `getAddress` tells it as soon as the router is there. */
export const restorePathOnReload = (getAddress: () => string | undefined) =>
  addEventListener('pagehide', () => sessionStorage.setItem(PAGE_KEY, getAddress() ?? ''));
