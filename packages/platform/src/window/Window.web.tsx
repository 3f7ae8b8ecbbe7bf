import { useEffect, useEffectEvent, useState } from 'react';
import { Modal } from 'react-native';
import { hardwareBack } from '../hardwareBack/hardwareBack';
import type { WindowProps } from './Window.types';

/** The browser's modal hears only the Escape key, so the phone's back key is passed on to it. */
export function Window({ visible, animation = 'none', onShow, onRequestClose, children }: WindowProps) {
  const requestClose = useEffectEvent(onRequestClose);
  useEffect(() => {
    if (!visible) return;
    return hardwareBack.addListener(() => {
      requestClose();
      return true;
    });
  }, [visible]);

  // The browser stacks modals as they were mounted. Mounted only when needed, the newest lies on top.
  const [isMounted, setMounted] = useState(visible);
  if (visible && !isMounted) setMounted(true);
  if (!isMounted) return null;
  return (
    <Modal
      visible={visible}
      transparent
      animationType={animation}
      onShow={onShow}
      onDismiss={() => setMounted(false)}
      onRequestClose={onRequestClose}
    >
      {/* On its way out it would still catch touches that are meant for what lies below. */}
      <div inert={!visible} style={{ display: 'contents' }}>
        {children}
      </div>
    </Modal>
  );
}
