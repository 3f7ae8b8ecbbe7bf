import { type Href, router } from 'expo-router';
import { navigationRef } from 'expo-router/build/global-state/navigationRef.js';
import type { NumberOrText } from './api/call';
import { isPageBuilt } from './builtPages';
import { showToast } from './toast';

/** A parameter without a value is left out. */
export type PageRoute = { pathname: string; params?: { [name: string]: NumberOrText | undefined } };

const go =
  (way: 'push' | 'replace') =>
  (route: PageRoute): boolean => {
    const isBuilt = isPageBuilt(route.pathname);
    if (isBuilt) router[way](route as Href);
    else showToast('敬请期待');
    return isBuilt;
  };

/** A page that this version of the app does not have answers "敬请期待" and gives false. */
export const openPage = go('push');
/** The same, in place of the page in front. */
export const replacePage = go('replace');

/** The same for a page that lies above another one. The router loses what is opened before that is there. */
export function replacePages([first, above]: readonly PageRoute[]) {
  if (!first || !replacePage(first) || !above) return;
  const stop = navigationRef.addListener('state', () => {
    stop();
    openPage(above);
  });
}
