import { Modal } from 'react-native';
import type { WindowProps } from './Window.types';

/** A transparent window above the whole app, status bar included. */
export const Window = ({ visible, onRequestClose, children }: WindowProps) => (
  <Modal
    visible={visible}
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType="none"
    onRequestClose={onRequestClose}
  >
    {children}
  </Modal>
);
