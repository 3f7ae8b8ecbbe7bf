import { showToast } from '../toast';
import { isRecord } from '../utils/records';
import { session } from './session';

/** Failed requests reject with this. */
export type ServiceError = {
  /** The code in the response. 401: the user is not signed in. */
  code?: unknown;
  /** The service's error message. Undefined if there was no usable response: the request may have succeeded. */
  msg?: string;
  /** The HTTP status or the network error, for reports. */
  message?: string;
  /** There was no response at all. */
  isNetworkError?: boolean;
};

const SIGNED_OUT = 401;
/** The error of a request that is not sent because it needs a login. */
export const NOT_SIGNED_IN: ServiceError = { code: SIGNED_OUT };
/** The error of a request that is not sent because the service can't be reached. */
export const NOT_CONNECTED: ServiceError = { msg: '网络连接失败，请检查网络后再试' };

export const isSignedOut = (error: unknown) => isRecord(error) && error.code === SIGNED_OUT;

/** The service's error message. Undefined if there was no response: the request may have succeeded. */
export const getServiceMessage = (error: unknown) =>
  isRecord(error) && typeof error.msg === 'string' ? error.msg : undefined;

/** Requests in this time are ignored, as the login page is still opening. */
const LOGIN_DEBOUNCE_MS = 1000;
let requestedAt = 0;

/** Opens the login page for a guest who has pressed something that needs a login. */
export function requestLogin() {
  if (Date.now() - requestedAt < LOGIN_DEBOUNCE_MS) return;
  requestedAt = Date.now();
  session.openLogin();
}

/** Call it when the service has rejected the ticket. Does nothing if the user has signed in again since. */
export function endSession(ticket: unknown, shouldOpenLogin = true) {
  if (!ticket || ticket !== session.getTicket()) return;
  session.signOut();
  if (!shouldOpenLogin) return;
  requestLogin();
  showToast('登录已过期，请重新登录', { position: 'top' });
}

/**
 * Shows why the action behind a press has failed, or opens the login page for a guest. Not for data that a page loads
 * by itself: `LoadFailed` shows those errors.
 */
export function showError(error: unknown, fallback = '网络错误，请稍后再试') {
  if (isSignedOut(error)) requestLogin();
  else showToast(getServiceMessage(error) ?? fallback);
}
