import type { UserCenterAnswer } from 'platform/src/userCenter/userCenter';
import { appEventBus } from '../core/appEvents';
import { bang } from '../core/reports/bang';
import { AppConfigStorageEvent } from '../core/storage/keyValueStores';
import { isRecord } from '../core/utils/records';
import { nativeCallJs } from '../core/webPages/nativeCallJs';
import { toUserInfo, type UserInfo, useUserStore } from './userStore';

const WELCOME_DELAY_MS = 300;

/** For an app that shows the login pages for purposes of its own. */
export type SignInCallbacks = {
  onLoginChanged?: (user: UserInfo) => void;
  /** The user named who invited them. Takes the place of the welcome dialog. */
  onBindSuccess?: (user: UserInfo) => void;
};

type LoginPage = SignInCallbacks & {
  /** Id of the web page request that opened the login page. */
  reqId?: string;
  /** Web pages hear the request id once more, by itself, after an invitation code. */
  sendReqId?: boolean;
  /** Aborted when the user leaves the page. */
  signal: AbortSignal;
  /** Closes the login pages. */
  leave: () => void;
  /** Resolves to true when the user gave a valid code. */
  askInviteCode: () => Promise<boolean>;
};

const isFirstDay = () => AppConfigStorageEvent.getString('userActive')?.active === 1;

const tellWebPages = (user: UserInfo) => nativeCallJs('jsx_onLoginChanged', JSON.stringify({ data: user }));

/** What every way of signing in does once the user center has accepted the user. */
export async function finishSignIn(answer: UserCenterAnswer | undefined, page: LoginPage) {
  const { reqId, sendReqId, signal, leave, askInviteCode, onLoginChanged = tellWebPages, onBindSuccess } = page;
  if (!answer?.ticket) throw new Error();
  const phone = isRecord(answer.user) ? answer.user.phone : undefined;
  // Nothing of a former user is kept.
  useUserStore.getState().setUserInfo(toUserInfo({ ...answer, phone: phone ?? answer.phone, reqId }));
  const user = await useUserStore.getState().updateUserInfo();
  // The service may refuse the new ticket, which signs the user out again.
  if (!user.ticket) throw new Error();

  const isFirstLogin = user.is_first_login === 1;
  if (isFirstLogin && isFirstDay()) bang({ actionID: 'success', type: 'new', pageName: 'login' });
  const wasInvited = isFirstLogin && !signal.aborted && (await askInviteCode());

  try {
    onLoginChanged(user);
    if (wasInvited) onBindSuccess?.(user);
    if (wasInvited && sendReqId && reqId && !onBindSuccess)
      nativeCallJs('jsx_onLoginChanged', JSON.stringify({ reqId }));
  } catch (error) {
    console.warn('Nobody learned of the login', error);
  }
  if (signal.aborted) return;
  leave();
  if (wasInvited && !reqId && !onBindSuccess) {
    setTimeout(() => appEventBus.emit('ShowRegisterSuccessModal'), WELCOME_DELAY_MS);
  }
}
