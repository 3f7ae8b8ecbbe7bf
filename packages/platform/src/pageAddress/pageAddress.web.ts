import { navigationRef } from 'expo-router/build/global-state/navigationRef';

/**
 * An address in the browser leaves out the page's group, and some groups have a page of the same name. So that a reload
 * opens the page that was there, its full address is kept until then. This comes before the router, which reads the
 * address as soon as its code loads.
 */
const PAGE_KEY = 'phone.page';

type Level = { index?: number; routes: readonly { name: string; state?: Level }[] };

function readNames(level?: Level): string[] {
  const route = level?.routes[level.index ?? 0];
  return route ? [route.name, ...readNames(route.state)] : [];
}

const page = sessionStorage.getItem(PAGE_KEY);
if (page?.replace(/\/\([^/]*\)/g, '') === location.pathname)
  history.replaceState(history.state, '', page + location.search + location.hash);

addEventListener('pagehide', () => {
  const [_root, ...names] = readNames(navigationRef.current?.getRootState());
  sessionStorage.setItem(PAGE_KEY, `/${names.join('/')}`);
});
