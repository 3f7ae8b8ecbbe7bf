import { Modal } from 'react-native';
import type { WindowProps } from './Window.types';

/** A transparent window above the whole app, status bar included. */
export const Window = ({ visible, animation = 'none', onShow, onRequestClose, children }: WindowProps) => (
  <Modal
    visible={visible}
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType={animation}
    onShow={onShow}
    onRequestClose={onRequestClose}
  >
    {children}
  </Modal>
);
