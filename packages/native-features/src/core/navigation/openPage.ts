import { router as appRouter } from 'expo-router';
import { getPagesInFront, type PageParams, subscribeToNavigation } from './navigationStack';
import type { PagePath } from './pageRegistry';
import { acceptNavigation } from './pressFilter';

export type PageRoute = { pathname: PagePath; params?: PageParams };

interface Router<Target> extends Pick<typeof appRouter, 'back' | 'canGoBack' | 'dismiss' | 'canDismiss' | 'setParams'> {
  push(target: Target): void;
  replace(target: Target): void;
  navigate(target: Target): void;
  dismissTo(target: Target): void;
}

// The router's own types only know the routes of the app that uses this package.
const untypedRouter: Router<unknown> = appRouter;
export const router: Router<PageRoute | `/${string}`> = untypedRouter;

/** Like `router.push`, but does nothing while another page is opening. */
export function openPage(route: PageRoute) {
  if (acceptNavigation()) router.push(route);
}
export const replacePage = (route: PageRoute) => router.replace(route);

/** Replaces only the page in front. `router.replace` would also close the pages below it in the same group. */
export function replaceTopPage(route: PageRoute | `/${string}`) {
  if (!router.canDismiss()) return router.replace(route);
  router.dismiss();
  router.push(route);
}

/** Opens pages on top of each other. Waits for each, as the router drops a page if the one below is not open yet. */
export function openStack([first, ...rest]: readonly PageRoute[], open = openPage) {
  if (!first) return;
  const previous = getPagesInFront().at(-1);
  open(first);
  if (rest.length === 0) return;
  const unsubscribe = subscribeToNavigation(() => {
    if (getPagesInFront().at(-1) === previous) return;
    unsubscribe();
    openStack(rest);
  });
}
