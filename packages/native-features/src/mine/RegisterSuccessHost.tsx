import { useEffect, useRef, useState } from 'react';
import { appEventBus } from '../core/appEvents';
import type { SheetHandle } from '../core/config.types';
import { RegisterSuccessModal } from './RegisterSuccessModal';

/** Shows the welcome dialog above all pages. */
export function RegisterSuccessHost() {
  const modal = useRef<SheetHandle>(null);
  const [isMine, setMine] = useState(false);
  useEffect(() => {
    const show = (isMine?: unknown) => {
      setMine(isMine === true);
      modal.current?.show();
    };
    appEventBus.on('ShowRegisterSuccessModal', show);
    return () => appEventBus.removeListener('ShowRegisterSuccessModal', show);
  }, []);
  return <RegisterSuccessModal ref={modal} isMine={isMine} />;
}
