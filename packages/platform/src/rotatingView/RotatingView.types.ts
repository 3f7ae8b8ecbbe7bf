import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type RotatingViewProps = {
  /** Milliseconds per rotation. */
  duration: number;
  /** Set it to false while the view is not visible. */
  isRotating?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};
