import isEqual from 'fast-deep-equal';
import { getPageInFront } from '../core/navigation/navigationStack';
import { router } from '../core/navigation/openPage';
import { isPathOf, isTab } from '../core/navigation/pageRegistry';
import { resetTouched } from '../creation/unsavedForms';
import type { AppPath } from './allowedUrls';
import { confirmLeave } from './confirmLeave';

/**
 * Opens a path for a link or a web page. Most pages open above the current one. A path that closes pages with unsaved
 * input needs a confirmation. `open` is used for all pages but the tabs.
 */
export function openDeepLink(path: AppPath, open = () => router.navigate(path)) {
  if (isTab(path)) return router.canDismiss() ? confirmLeave(() => router.dismissTo(path)) : router.navigate(path);
  const front = getPageInFront();
  const query = Object.fromEntries(new URLSearchParams(path.split('?')[1]));
  if (!front || !isPathOf(path, front.path) || isEqual(query, { ...front.params })) return open();
  // The page in front restarts with the new parameters.
  confirmLeave(() => {
    resetTouched(front.key);
    open();
  }, front.key);
}
