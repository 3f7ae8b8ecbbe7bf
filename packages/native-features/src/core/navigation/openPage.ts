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

// An app that mounts these pages types its router by its own routes, which may be others.
const anyRouter: Router<unknown> = appRouter;
export const router: Router<PageRoute | `/${string}`> = anyRouter;

/** The router's `push`, for pages of the app only. */
export function openPage(route: PageRoute) {
  if (acceptNavigation()) router.push(route);
}
/** The router's `replace`, for pages of the app only. */
export const replacePage = (route: PageRoute) => router.replace(route);

/**
 * Opens a page in the place of the one in front. The router's `replace` would take along the pages below that lie in the
 * same directory of routes.
 */
export function replaceTopPage(route: PageRoute) {
  if (!router.canDismiss()) return router.replace(route);
  router.dismiss();
  router.push(route);
}

/** Opens pages of which each lies above the one before. The router loses a page when the one below is not there yet. */
export function openStack([first, ...above]: readonly PageRoute[], open = openPage) {
  if (!first) return;
  const former = getPagesInFront().at(-1);
  open(first);
  if (above.length === 0) return;
  const stop = subscribeToNavigation(() => {
    if (getPagesInFront().at(-1) === former) return;
    stop();
    openStack(above);
  });
}
