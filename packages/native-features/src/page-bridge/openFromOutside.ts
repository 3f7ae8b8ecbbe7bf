import isEqual from 'fast-deep-equal';
import { isTab, leadsTo } from '../core/pages/builtPages';
import { router } from '../core/pages/openPage';
import { getPageInFront } from '../core/pages/openPages';
import { forgetTouches } from '../creation/unsentWork';
import type { AppPath } from './allowedAddresses';
import { leavePages } from './leavePages';

/**
 * Opens a page for a link or a web page. Most open above what the creator is doing, and close nothing. `open`: how
 * those do it.
 */
export function openFromOutside(address: AppPath, open = () => router.navigate(address)) {
  if (isTab(address))
    return router.canDismiss() ? leavePages(() => router.dismissTo(address)) : router.navigate(address);
  const front = getPageInFront();
  const query = Object.fromEntries(new URLSearchParams(address.split('?')[1]));
  if (!front || !leadsTo(address, front.address) || isEqual(query, { ...front.params })) return open();
  // The same page begins anew with what the link brings.
  leavePages(() => {
    forgetTouches(front.key);
    open();
  }, front.key);
}
