import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PullAreaProps = {
  /** Set it to true while the list is scrolled to its top. */
  canPull: boolean;
  /** Gets how far the finger has moved down since it touched the list. */
  onPull: (distance: number) => void;
  /** The finger was lifted, or the touch no longer counts as a pull. */
  onRelease: () => void;
  /** Android has detected a complete pull, without calling `onPull`. */
  onQuickPull: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
