import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { useEndlessValue } from '../../components/useEndlessValue';

type RotateViewProps = { duration?: number; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Turns its children without end. Phones do it without the app's help. */
export function RotateView({ duration = 1000, style, children }: RotateViewProps) {
  const rotate = useEndlessValue({ duration }).interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]}>{children}</Animated.View>;
}
