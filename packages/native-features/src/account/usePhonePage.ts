import { useQuery } from '@tanstack/react-query';
import { environment } from 'platform/src/environment/environment';
import { useState } from 'react';
import { getHostSwitchProjectName } from '../core/config';
import { useRouteParams } from '../core/navigation/useRouteParams';
import type { SignInCallbacks } from './finishSignIn';
import { loginByPhoneNumber } from './nativeUserCenter';
import { useSignIn } from './useSignIn';
import type { Failure } from './useSingleRequest';

const ONLINE_LENGTH = 4;
const TEST_LENGTH = 6;

/** Test environments send longer codes. */
function useCodeLength() {
  const project = getHostSwitchProjectName();
  const { data: name } = useQuery({ queryKey: ['environment', project], queryFn: () => environment.getEnv(project) });
  return !name || name === 'online' ? ONLINE_LENGTH : TEST_LENGTH;
}

export function usePhonePage(callbacks: SignInCallbacks) {
  const { phoneNumber = '' } = useRouteParams<'phoneNumber'>();
  const { isBusy, signIn, inviteCodeDialog } = useSignIn(callbacks, { sendReqId: true });
  const codeLength = useCodeLength();
  const [code, setCode] = useState('');
  const [failure, setFailure] = useState<Failure>();

  function send(typed: string) {
    setFailure(undefined);
    void signIn(
      () => loginByPhoneNumber(phoneNumber, typed),
      (reason) => {
        setFailure(reason);
        if (reason === 'refused') setCode('');
      },
    );
  }

  function changeCode(next: string) {
    if (isBusy) return;
    setCode(next);
    setFailure(undefined);
    if (next.length === codeLength) send(next);
  }

  return {
    phoneNumber,
    codeLength,
    code,
    isWrong: failure === 'refused',
    isBusy,
    changeCode,
    canRetry: failure === 'unanswered',
    retry: () => send(code),
    inviteCodeDialog,
  };
}
