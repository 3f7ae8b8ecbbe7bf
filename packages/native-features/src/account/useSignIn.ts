import type { UserCenterAnswer } from 'platform/src/userCenter/userCenter';
import { useEffect, useRef } from 'react';
import { verifyInviteCodeApi } from '../core/api/userApi';
import type { SheetHandle } from '../core/config.types';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { finishSignIn, type SignInCallbacks } from './finishSignIn';
import { leaveLogin, useLoginPresence } from './loginGate';
import { useUserStore } from './userStore';
import { type Failure, useSingleRequest } from './useSingleRequest';

function useInviteCodeQuestion() {
  const dialog = useRef<SheetHandle>(null);
  const answer = useRef((_wasInvited: boolean) => {});
  // Who leaves the page has answered as well.
  useEffect(() => () => answer.current(false), []);

  const ask = () =>
    new Promise<boolean>((resolve) => {
      answer.current = resolve;
      dialog.current?.show();
    });
  const dialogProps = {
    ref: dialog,
    onSkip: () => answer.current(false),
    async onVerify(code: string) {
      await verifyInviteCodeApi({ referral_code: code });
      answer.current(true);
    },
  };
  return { ask, dialogProps };
}

/** What the login pages share: one request at a time, and the way from an accepted login back to the app. */
export function useSignIn(callbacks: SignInCallbacks, { sendReqId = false } = {}) {
  useLoginPresence();
  const { reqId } = useRouteParams<'reqId'>();
  const inviteCode = useInviteCodeQuestion();
  const { isBusy, run } = useSingleRequest('登录失败，请稍后再试');

  const signIn = (login: () => Promise<UserCenterAnswer> | undefined, onFailed?: (failure: Failure) => void) =>
    run(async (signal) => {
      const { onLoginChanged, onBindSuccess } = callbacks;
      const askInviteCode = inviteCode.ask;
      const answer = await login();
      // The user has signed in another way meanwhile.
      if (signal.aborted && useUserStore.getState().getTicket()) return;
      await finishSignIn(answer, {
        reqId,
        sendReqId,
        signal,
        leave: leaveLogin,
        askInviteCode,
        onLoginChanged,
        onBindSuccess,
      });
    }, onFailed);

  return { reqId, isBusy, signIn, inviteCodeDialog: inviteCode.dialogProps };
}
