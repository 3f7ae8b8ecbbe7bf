import { useQuery } from '@tanstack/react-query';
import { environment } from 'platform/src/environment/environment';
import { useState } from 'react';
import { getHostSwitchProjectName } from '../core/config';
import { useRouteParams } from '../core/navigation/useRouteParams';
import type { SignInCallbacks } from './finishSignIn';
import { loginByPhoneNumber } from './nativeUserCenter';
import { markCodeAsUsed } from './smsCooldown';
import { useSignIn } from './useSignIn';
import type { Failure } from './useSingleRequest';

const PRODUCTION_CODE_LENGTH = 4;
const TEST_CODE_LENGTH = 6;

/** Test environments send longer codes. */
function useCodeLength() {
  const project = getHostSwitchProjectName();
  const { data: name } = useQuery({ queryKey: ['environment', project], queryFn: () => environment.getEnv(project) });
  return !name || name === 'online' ? PRODUCTION_CODE_LENGTH : TEST_CODE_LENGTH;
}

export function usePhonePage(callbacks: SignInCallbacks) {
  const { phoneNumber = '' } = useRouteParams<'phoneNumber'>();
  const { isBusy, signIn, inviteCodeDialog } = useSignIn(callbacks, { sendReqId: true });
  const codeLength = useCodeLength();
  const [code, setCode] = useState('');
  const [failure, setFailure] = useState<Failure>();

  function submit(submittedCode: string) {
    setFailure(undefined);
    void signIn(
      async () => {
        const user = await loginByPhoneNumber(phoneNumber, submittedCode);
        markCodeAsUsed('login', phoneNumber);
        return { phone: phoneNumber, ...user };
      },
      (failure) => {
        setFailure(failure);
        if (failure === 'rejected') setCode('');
      },
    );
  }

  function changeCode(next: string) {
    if (isBusy) return;
    setCode(next);
    setFailure(undefined);
    if (next.length === codeLength) submit(next);
  }

  return {
    phoneNumber,
    codeLength,
    code,
    isWrong: failure === 'rejected',
    isBusy,
    changeCode,
    canRetry: failure === 'unconfirmed',
    retry: () => submit(code),
    inviteCodeDialog,
  };
}
