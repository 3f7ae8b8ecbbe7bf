import { router } from 'expo-router';
import { getConfig } from '../core/config';
import { useTouristModeStore } from './touristMode';
import { useUserStore } from './userStore';

/** Opens the login page. The request id is not used: it travels in `params`. */
export function goToLogin(_requestId?: string, params?: Record<string, string>) {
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
