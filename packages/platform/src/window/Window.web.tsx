import { useEffect } from 'react';
import { Modal } from 'react-native';
import { hardwareBack } from '../hardwareBack/hardwareBack';
import type { WindowProps } from './Window.types';

/** The browser's modal hears only the Escape key, so the phone's back key is passed on to it. */
export function Window({ visible, onRequestClose, children }: WindowProps) {
  useEffect(() => {
    if (!visible) return;
    return hardwareBack.addListener(() => {
      onRequestClose();
      return true;
    });
  }, [visible, onRequestClose]);

  return (
    <Modal visible={visible} transparent animationType="none" onRequestClose={onRequestClose}>
      {children}
    </Modal>
  );
}
