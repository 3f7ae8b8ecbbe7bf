import type { ReactNode } from 'react';

export type TouchWatchProps = {
  /** Called before what lies below learns of a touch, or of a key. */
  onTouch: () => void;
  children: ReactNode;
};
