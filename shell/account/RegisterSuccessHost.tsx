import { appEventBus } from 'native-features/src/core/appEvents';
import type { SheetHandle } from 'native-features/src/core/config.types';
import { RegisterSuccessModal } from 'native-features/src/mine/RegisterSuccessModal';
import { useEffect, useRef } from 'react';

/** Welcomes a user who signed in through an invitation, above whatever page the login pages gave way to. */
export function RegisterSuccessHost() {
  const modal = useRef<SheetHandle>(null);
  useEffect(() => {
    const show = () => modal.current?.show();
    appEventBus.on('ShowRegisterSuccessModal', show);
    return () => appEventBus.removeListener('ShowRegisterSuccessModal', show);
  }, []);
  return <RegisterSuccessModal ref={modal} />;
}
