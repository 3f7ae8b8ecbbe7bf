import type { UserCenterResponse } from 'platform/src/userCenter/userCenter';
import { appEventBus } from '../core/appEvents';
import { bang } from '../core/reports/bang';
import { AppConfigStorageEvent } from '../core/storage/keyValueStores';
import { isRecord } from '../core/utils/records';
import { nativeCallJs } from '../core/webPages/nativeCallJs';
import { toUserInfo, type UserInfo, useUserStore } from './userStore';

const WELCOME_DELAY_MS = 300;

/** For host apps that show the login pages. */
export type SignInCallbacks = {
  onLoginChanged?: (user: UserInfo) => void;
  /** Called after the user has entered a friend's invitation code, instead of showing the welcome dialog. */
  onBindSuccess?: (user: UserInfo) => void;
};

type SignInOptions = SignInCallbacks & {
  /** Id of the web page request that opened the login page. */
  reqId?: string;
  /** After an invitation code, sends web pages a second message with only the request id. */
  sendReqId?: boolean;
  /** Aborted when the user leaves the page. */
  signal: AbortSignal;
  closeLoginPages: () => void;
  /** Resolves to true if the user enters a valid code. */
  requestInviteCode: () => Promise<boolean>;
};

const isFirstDay = () => AppConfigStorageEvent.getString('userActive')?.active === 1;

const notifyWebPages = (user: UserInfo) => nativeCallJs('jsx_onLoginChanged', JSON.stringify({ data: user }));

/** Completes every kind of login after the user center has accepted the user. */
export async function finishSignIn(response: UserCenterResponse | undefined, options: SignInOptions) {
  const {
    reqId,
    sendReqId,
    signal,
    closeLoginPages,
    requestInviteCode,
    onLoginChanged = notifyWebPages,
    onBindSuccess,
  } = options;
  if (!response?.ticket) throw new Error();
  const phone = isRecord(response.user) ? response.user.phone : undefined;
  // Replaces all data of the previous user.
  useUserStore.getState().setUserInfo(toUserInfo({ ...response, phone: phone ?? response.phone, reqId }));
  const user = await useUserStore.getState().updateUserInfo();
  // The service may reject the new ticket, which signs the user out again.
  if (!user.ticket) throw new Error();

  const isFirstLogin = user.is_first_login === 1;
  if (isFirstLogin && isFirstDay()) bang({ actionID: 'success', type: 'new', pageName: 'login' });
  const wasInvited = isFirstLogin && !signal.aborted && (await requestInviteCode());

  try {
    onLoginChanged(user);
    if (wasInvited) onBindSuccess?.(user);
    if (wasInvited && sendReqId && reqId && !onBindSuccess)
      nativeCallJs('jsx_onLoginChanged', JSON.stringify({ reqId }));
  } catch (error) {
    console.warn('A callback after the login failed', error);
  }
  if (signal.aborted) return;
  closeLoginPages();
  if (wasInvited && !reqId && !onBindSuccess) {
    setTimeout(() => appEventBus.emit('ShowRegisterSuccessModal'), WELCOME_DELAY_MS);
  }
}
