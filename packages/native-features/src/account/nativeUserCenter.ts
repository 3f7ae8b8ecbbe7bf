import { type UserCenterAnswer, type UserCenterPage, userCenter } from 'platform/src/userCenter/userCenter';

type OnFail<Reason> = (reason: Reason) => void;
type FailureMessage = { message: string };

/**
 * The user center answers with a promise, or through callbacks when a success callback is given. The failure
 * callback also hears of an exception in the success callback.
 */
function report<Answer>(
  answer: Promise<Answer>,
  onSuccess: ((answer: Answer) => unknown) | undefined,
  onFail: OnFail<unknown> | undefined,
): Promise<Answer> | undefined {
  if (!onSuccess) return answer;
  answer.then(onSuccess).catch((error: unknown) => onFail?.(error));
  return undefined;
}

const withMessage = (onFail: OnFail<FailureMessage> | undefined) => (error: unknown) =>
  onFail?.({ message: (error instanceof Error && error.message) || String(error) });

type OnAnswer = (answer: UserCenterAnswer) => unknown;
type OnDone = () => unknown;

/** Success gives nothing, a failure the error itself. */
const doneForm = (operation: () => Promise<unknown>) => (onDone?: OnDone, onFail?: OnFail<unknown>) =>
  report(operation(), onDone && (() => onDone()), onFail);

/** Opens a page of the user center's own. A failure is not reported. */
const pageForm = (page: UserCenterPage) => (onDone?: OnDone) =>
  report(userCenter.openPage(page), onDone && (() => onDone()), undefined);

export const configureUserCenter = (config: Record<string, unknown>) => userCenter.configure(config);
export const getUserInfo = () => userCenter.getUserInfo();
export const checkAliQuickLogin = () => userCenter.checkAliQuickLogin();

export const autoLogin = (onSuccess?: OnAnswer, onFail?: OnFail<unknown>) =>
  report(userCenter.autoLogin(), onSuccess, onFail);

type OnMessage = OnFail<FailureMessage>;

export const loginByOneClick = (onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.loginByOneClick(), onSuccess, withMessage(onFail));

export const loginByWeixin = (onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.loginByWeixin(), onSuccess, withMessage(onFail));

export const sendCodeForPhoneLoginWithPhoneNumber = (phone: string, onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.sendCodeForPhoneLoginWithPhoneNumber(phone), onSuccess, withMessage(onFail));

export const loginByPhoneNumber = (phone: string, code: string, onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.loginByPhoneNumber(phone, code), onSuccess, withMessage(onFail));

export const sendLogoffSmsCode = (onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.sendLogoffSmsCode(), onSuccess, withMessage(onFail));

export const logoffByPhone = (code: string, onSuccess?: OnAnswer, onFail?: OnMessage) =>
  report(userCenter.logoffByPhone(code), onSuccess, withMessage(onFail));

export const logout = doneForm(userCenter.logout);
export const pushLogoutForAll = doneForm(userCenter.logout);
export const pushLogoutForUnion = doneForm(userCenter.logout);

export const pushUserCenter = pageForm('home');
export const pushUpdatePassword = pageForm('password');
export const pushBondedEmail = pageForm('email');
export const pushBondedPhone = pageForm('phone');
export const pushAccountManagement = pageForm('account');
export const pushUpdateHeadImg = pageForm('avatar');
export const pushUpdateNickname = pageForm('nickname');
