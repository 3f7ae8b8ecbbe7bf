import isEqual from 'fast-deep-equal';
import { getPageInFront } from '../core/navigation/navigationStack';
import { replaceTopPage, router } from '../core/navigation/openPage';
import { isPathOf, isTab } from '../core/navigation/pageRegistry';
import type { AppPath } from './allowedUrls';
import { confirmLeave } from './confirmLeave';

/** Web views handle a new URL themselves: they load it, or open it above the current page. */
const WEB_VIEW = /webview$/;

/**
 * Opens a path for a link or a web page. Most pages open above the current one. A path that closes pages with unsaved
 * input needs a confirmation. `open` is used for all pages but the tabs.
 */
export function openDeepLink(path: AppPath, open = () => router.navigate(path)) {
  if (isTab(path)) return router.canDismiss() ? confirmLeave(() => router.dismissTo(path)) : router.navigate(path);
  const front = getPageInFront();
  const query = Object.fromEntries(new URLSearchParams(path.split('?')[1]));
  if (!front || !isPathOf(path, front.path) || isEqual(query, { ...front.params }) || WEB_VIEW.test(front.path))
    return open();
  // `router.navigate` would only change the parameters of the open page, which would keep its content and input.
  confirmLeave(() => replaceTopPage(path), front.key);
}
