import type { ReactNode } from 'react';

export type TouchListenerProps = {
  /** Called on every touch and key press, before the children receive it. */
  onTouch: () => void;
  children: ReactNode;
};
