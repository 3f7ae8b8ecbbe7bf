import isEqual from 'fast-deep-equal';
import { getPageInFront } from '../core/navigation/navigationStack';
import { router } from '../core/navigation/openPage';
import { isPathOf, isTab } from '../core/navigation/pageRegistry';
import { resetTouched } from '../creation/unsavedForms';
import type { AppPath } from './allowedUrls';
import { confirmLeave } from './confirmLeave';

/**
 * Opens a page for a link or a web page. Most open above what the creator is doing, and close nothing. `open`: how
 * those do it.
 */
export function openDeepLink(address: AppPath, open = () => router.navigate(address)) {
  if (isTab(address))
    return router.canDismiss() ? confirmLeave(() => router.dismissTo(address)) : router.navigate(address);
  const front = getPageInFront();
  const query = Object.fromEntries(new URLSearchParams(address.split('?')[1]));
  if (!front || !isPathOf(address, front.address) || isEqual(query, { ...front.params })) return open();
  // The same page begins anew with what the link brings.
  confirmLeave(() => {
    resetTouched(front.key);
    open();
  }, front.key);
}
