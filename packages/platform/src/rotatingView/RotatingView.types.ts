import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type RotatingViewProps = {
  /** Milliseconds for a full turn. */
  duration: number;
  /** Turn it off for what nobody sees. */
  isTurning?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
