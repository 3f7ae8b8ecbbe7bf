import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useOwnPage } from '../core/navigation/navigationStack';
import { acceptPress, DEBOUNCE_MS } from '../core/navigation/pressFilter';

export type PressableDebounceProps = Omit<PressableProps, 'onPress' | 'style' | 'children'> & {
  onPress?: () => void;
  activeOpacity?: number;
  /** For so long a further press counts for the one before. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** In a browser a long press would mark the label. */
const NO_SELECTION: ViewStyle = { userSelect: 'none' };

/** A touch area that takes only the presses that are meant for it, and of hammering only the first. */
export function PressableDebounce({
  onPress,
  delay = DEBOUNCE_MS,
  activeOpacity = 0.8,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const page = useOwnPage();
  const control = useRef({});
  const press = (event?: GestureResponderEvent) => {
    if (acceptPress({ control: control.current, page, hammeringMs: delay }, event)) onPress?.();
  };
  return (
    <Pressable
      {...rest}
      onPress={press}
      style={({ pressed }) => [NO_SELECTION, style, pressed && { opacity: activeOpacity }]}
    >
      {children}
    </Pressable>
  );
}
