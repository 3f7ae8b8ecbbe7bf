import { useEffect } from 'react';
import { getConfig } from '../core/config';
import { closePages, useOwnPage } from '../core/navigation/navigationStack';
import { router } from '../core/navigation/openPage';
import { useTouristModeStore } from './touristMode';
import { useUserStore } from './userStore';

/** Login pages that are open, also under a page that they opened. */
const loginPages = new Set<string>();
let waitingPage = () => {};

export function useLoginPresence() {
  const page = useOwnPage() ?? '';
  useEffect(() => {
    loginPages.add(page);
    return () => {
      loginPages.delete(page);
      // The login pages first have to be gone.
      if (loginPages.size === 0) setTimeout(() => openAfterLogin(waitingPage));
    };
  }, [page]);
}

/** Closes all login pages at once, so that the page that asked for the login shows again. */
export function leaveLogin() {
  if (!closePages(loginPages)) router.replace('/');
}

/** For pages that nobody on the login page has asked for. Of several that wait only the last one opens. */
export function openAfterLogin(open: () => void) {
  const isSigningIn = loginPages.size > 0;
  waitingPage = isSigningIn ? open : () => {};
  if (!isSigningIn) open();
}

/**
 * Opens the login page, unless the user is signing in already. The request id is not used: it travels in `params`.
 */
export function goToLogin(_requestId?: string, params?: Record<string, string>) {
  if (loginPages.size > 0) return;
  const configured = getConfig().goToLogin;
  if (configured) configured();
  else router.push({ pathname: '/login', params });
}

/** Guests may go on too while guest mode is on. */
export const isSignedIn = () =>
  useTouristModeStore.getState().tourist_mode || Boolean(useUserStore.getState().userInfo.ticket);

/** Runs the action of a user who may go on; everybody else is sent to the login page, and the action is dropped. */
export function handleNavigateWithLogin(action?: () => void) {
  if (isSignedIn()) action?.();
  else goToLogin('');
}
