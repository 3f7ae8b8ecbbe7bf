import { useEffect } from 'react';
import { getConfig } from '../core/config';
import { closePages, usePageKey } from '../core/navigation/navigationStack';
import { router } from '../core/navigation/openPage';
import { useTouristModeStore } from './touristMode';
import { useUserStore } from './userStore';

/** The open login pages, including those behind a page that they opened. */
const loginPages = new Set<string>();
let openPendingPage = () => {};

export function useRegisterLoginPage() {
  const page = usePageKey() ?? '';
  useEffect(() => {
    loginPages.add(page);
    return () => {
      loginPages.delete(page);
      // Waits until the navigator has removed the login pages.
      if (loginPages.size === 0) setTimeout(() => openAfterLogin(openPendingPage));
    };
  }, [page]);
}

/** Returns to the page that requested the login. */
export function closeLoginPages() {
  if (!closePages(loginPages)) router.replace('/');
}

/** Calls `open` at once, or if login pages are open, after they close. Then only the last call counts. */
export function openAfterLogin(open: () => void) {
  const isSigningIn = loginPages.size > 0;
  openPendingPage = isSigningIn ? open : () => {};
  if (!isSigningIn) open();
}

/**
 * Opens the login page, unless it is already open. Ignores the request id, as `params` contains it.
 */
export function goToLogin(_requestId?: string, params?: Record<string, string>) {
  if (loginPages.size > 0) return;
  const openHostLogin = getConfig().goToLogin;
  if (openHostLogin) openHostLogin();
  else router.push({ pathname: '/login', params });
}

/** Also true in guest mode. */
export const isSignedIn = () =>
  useTouristModeStore.getState().tourist_mode || Boolean(useUserStore.getState().userInfo.ticket);

/** Runs the action if the user is signed in. Otherwise it opens the login page, and the action is dropped. */
export function handleNavigateWithLogin(action?: () => void) {
  if (isSignedIn()) action?.();
  else goToLogin('');
}
