import { useLocalSearchParams } from 'expo-router';
import { environment } from 'platform/src/environment/environment';
import { useEffect, useState } from 'react';
import { getHostSwitchProjectName } from '../core/config';
import { loginByPhoneNumber } from '../core/nativeUserCenter';
import type { SignInCallbacks } from './finishSignIn';
import { useSignIn } from './useSignIn';

const ONLINE_LENGTH = 4;
const TEST_LENGTH = 6;

/** Test environments send longer codes. */
function useCodeLength() {
  const [length, setLength] = useState(ONLINE_LENGTH);
  useEffect(() => {
    environment.getEnv(getHostSwitchProjectName()).then(
      (name) => setLength(!name || name === 'online' ? ONLINE_LENGTH : TEST_LENGTH),
      () => {},
    );
  }, []);
  return length;
}

export function usePhonePage(callbacks: SignInCallbacks) {
  const { phoneNumber = '' } = useLocalSearchParams<{ phoneNumber?: string }>();
  const { isBusy, signIn, inviteCodeDialog } = useSignIn(callbacks, { sendReqId: true });
  const codeLength = useCodeLength();
  const [code, setCode] = useState('');
  const [isWrong, setWrong] = useState(false);

  function refuseCode() {
    setCode('');
    setWrong(true);
  }

  function changeCode(next: string) {
    if (isBusy) return;
    setCode(next);
    setWrong(false);
    if (next.length === codeLength) void signIn(() => loginByPhoneNumber(phoneNumber, next), refuseCode);
  }

  return { phoneNumber, codeLength, code, isWrong, isBusy, changeCode, inviteCodeDialog };
}
