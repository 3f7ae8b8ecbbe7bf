import { type UserCenterPage, type UserCenterResponse, userCenter } from 'platform/src/userCenter/userCenter';

type OnFail<Reason> = (reason: Reason) => void;
type FailureMessage = { message: string };

/**
 * Returns the promise, or passes its result to the callbacks if there is an `onSuccess`. An exception in `onSuccess`
 * goes to `onFail`.
 */
function supportCallbacks<Result>(
  promise: Promise<Result>,
  onSuccess: ((result: Result) => unknown) | undefined,
  onFail: OnFail<unknown> | undefined,
): Promise<Result> | undefined {
  if (!onSuccess) return promise;
  promise.then(onSuccess).catch((error: unknown) => onFail?.(error));
  return undefined;
}

const withMessage = (onFail: OnFail<FailureMessage> | undefined) => (error: unknown) =>
  onFail?.({ message: (error instanceof Error && error.message) || String(error) });

type OnSuccess = (response: UserCenterResponse) => unknown;
type OnDone = () => unknown;

/** Calls `onDone` without arguments, and `onFail` with the original error. */
const withoutResult = (operation: () => Promise<unknown>) => (onDone?: OnDone, onFail?: OnFail<unknown>) =>
  supportCallbacks(operation(), onDone && (() => onDone()), onFail);

/** Opens a page of the user center. Ignores failures. */
const createPageOpener = (page: UserCenterPage) => (onDone?: OnDone) =>
  supportCallbacks(userCenter.openPage(page), onDone && (() => onDone()), undefined);

export const configureUserCenter = (config: Record<string, unknown>) => userCenter.configure(config);
export const getUserInfo = () => userCenter.getUserInfo();
export const checkAliQuickLogin = () => userCenter.checkAliQuickLogin();

export const autoLogin = (onSuccess?: OnSuccess, onFail?: OnFail<unknown>) =>
  supportCallbacks(userCenter.autoLogin(), onSuccess, onFail);

type OnFailMessage = OnFail<FailureMessage>;

export const loginByOneClick = (onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.loginByOneClick(), onSuccess, withMessage(onFail));

export const loginByWeixin = (onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.loginByWeixin(), onSuccess, withMessage(onFail));

export const sendCodeForPhoneLoginWithPhoneNumber = (phone: string, onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.sendCodeForPhoneLoginWithPhoneNumber(phone), onSuccess, withMessage(onFail));

export const loginByPhoneNumber = (phone: string, code: string, onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.loginByPhoneNumber(phone, code), onSuccess, withMessage(onFail));

export const sendLogoffSmsCode = (onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.sendLogoffSmsCode(), onSuccess, withMessage(onFail));

export const logoffByPhone = (code: string, onSuccess?: OnSuccess, onFail?: OnFailMessage) =>
  supportCallbacks(userCenter.logoffByPhone(code), onSuccess, withMessage(onFail));

export const logout = withoutResult(userCenter.logout);
export const pushLogoutForAll = withoutResult(userCenter.logout);
export const pushLogoutForUnion = withoutResult(userCenter.logout);

export const pushUserCenter = createPageOpener('home');
export const pushUpdatePassword = createPageOpener('password');
export const pushBondedEmail = createPageOpener('email');
export const pushBondedPhone = createPageOpener('phone');
export const pushAccountManagement = createPageOpener('account');
export const pushUpdateHeadImg = createPageOpener('avatar');
export const pushUpdateNickname = createPageOpener('nickname');
