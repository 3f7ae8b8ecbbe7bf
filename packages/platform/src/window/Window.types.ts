import type { ReactNode } from 'react';

export type WindowProps = {
  visible: boolean;
  /** How the window comes and goes. */
  animation?: 'none' | 'fade' | 'slide';
  /** The window has appeared. */
  onShow?: () => void;
  /** The user pressed the back key. */
  onRequestClose: () => void;
  children: ReactNode;
};
