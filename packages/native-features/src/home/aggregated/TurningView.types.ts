import type { ReactNode } from 'react';

export type TurningViewProps = {
  /** Milliseconds for a full turn. */
  duration: number;
  /** Turn it off for what nobody sees. */
  isTurning: boolean;
  left: number;
  top: number;
  size: number;
  children: ReactNode;
};
