import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type PullAreaProps = {
  /** True while the list inside stands at its top and may be pulled. */
  canPull: boolean;
  /** How far the finger has gone down since it touched the list. */
  onPull: (travel: number) => void;
  /** The finger was lifted, or the list may no longer be pulled. */
  onRelease: () => void;
  /** The phone itself saw a whole pull, without telling how the finger moved. */
  onQuickPull: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
