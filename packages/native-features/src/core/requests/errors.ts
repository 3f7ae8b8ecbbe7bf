import { showToast } from '../toast';
import { isRecord } from '../utils/records';
import { session } from './session';

/** What a failed call rejects with. */
export type ServiceError = {
  /** The code in the answer; 401: nobody is signed in any more. */
  code?: unknown;
  /** Why, in the service's own words. Without them it may have done what it was asked. */
  msg?: string;
  /** What the connection says, for reports. It names the HTTP status, if there was one. */
  message?: string;
};

const SIGNED_OUT = 401;
/** What a call rejects with that a guest need not even send. */
export const NOT_SIGNED_IN: ServiceError = { code: SIGNED_OUT };

/** The call failed because nobody is signed in any more. */
export const isSignedOut = (error: unknown) => isRecord(error) && error.code === SIGNED_OUT;

/** Why the service has refused, in its own words. Undefined: nobody knows what it has done. */
export const getServiceMessage = (error: unknown) =>
  isRecord(error) && typeof error.msg === 'string' ? error.msg : undefined;

/** The login page takes a moment to come. Whoever has closed it may ask for it again. */
const LOGIN_PAUSE_MS = 1000;
let askedAt = 0;

/** For a guest who has pressed something that only a user may do. */
export function requestLogin() {
  if (Date.now() - askedAt < LOGIN_PAUSE_MS) return;
  askedAt = Date.now();
  session.openLogin();
}

/** The service takes this ticket no longer. The user may have signed in again since. */
export function endSession(ticket: unknown, opensLogin = true) {
  if (!ticket || ticket !== session.getTicket()) return;
  session.signOut();
  if (!opensLogin) return;
  requestLogin();
  showToast('登录已过期，请重新登录', { position: 'top' });
}

/**
 * Tells why something that was pressed has not been done: in the service's words, or else in the given ones. A guest
 * finds the login instead. What a page loads by itself says so in its own place.
 */
export function showError(error: unknown, fallback = '网络错误，请稍后再试') {
  if (isSignedOut(error)) requestLogin();
  else showToast(getServiceMessage(error) ?? fallback);
}
