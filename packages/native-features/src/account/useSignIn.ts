import type { UserCenterResponse } from 'platform/src/userCenter/userCenter';
import { useEffect, useRef } from 'react';
import { verifyInviteCodeApi } from '../core/api/userApi';
import type { SheetHandle } from '../core/config.types';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { finishSignIn, type SignInCallbacks } from './finishSignIn';
import { closeLoginPages, useRegisterLoginPage } from './loginGate';
import { useUserStore } from './userStore';
import { type Failure, useSingleRequest } from './useSingleRequest';

function useInviteCodeDialog() {
  const dialog = useRef<SheetHandle>(null);
  const resolve = useRef((_wasInvited: boolean) => {});
  // Leaving the page counts as skipping the code.
  useEffect(() => () => resolve.current(false), []);

  const requestInviteCode = () =>
    new Promise<boolean>((resolvePromise) => {
      resolve.current = resolvePromise;
      dialog.current?.show();
    });
  const dialogProps = {
    ref: dialog,
    onSkip: () => resolve.current(false),
    async onVerify(code: string) {
      await verifyInviteCodeApi({ referral_code: code });
      resolve.current(true);
    },
  };
  return { requestInviteCode, dialogProps };
}

/** For both login pages: runs one login at a time, and returns to the app afterwards. */
export function useSignIn(callbacks: SignInCallbacks, { sendReqId = false } = {}) {
  useRegisterLoginPage();
  const { reqId } = useRouteParams<'reqId'>();
  const inviteCode = useInviteCodeDialog();
  const { isBusy, run } = useSingleRequest('登录失败，请稍后再试');

  const signIn = (login: () => Promise<UserCenterResponse> | undefined, onFailed?: (failure: Failure) => void) =>
    run(async (signal) => {
      const { onLoginChanged, onBindSuccess } = callbacks;
      const { requestInviteCode } = inviteCode;
      const response = await login();
      // The user has left the page and signed in another way.
      if (signal.aborted && useUserStore.getState().getTicket()) return;
      await finishSignIn(response, {
        reqId,
        sendReqId,
        signal,
        closeLoginPages,
        requestInviteCode,
        onLoginChanged,
        onBindSuccess,
      });
    }, onFailed);

  return { reqId, isBusy, signIn, inviteCodeDialog: inviteCode.dialogProps };
}
