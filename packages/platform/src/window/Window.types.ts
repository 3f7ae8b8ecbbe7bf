import type { ReactNode } from 'react';

export type WindowProps = {
  visible: boolean;
  /** The user pressed the back key. */
  onRequestClose: () => void;
  children: ReactNode;
};
