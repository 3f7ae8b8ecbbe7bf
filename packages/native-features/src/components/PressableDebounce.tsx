import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { usePageKey } from '../core/navigation/navigationStack';
import { acceptPress, DEBOUNCE_MS } from '../core/navigation/pressFilter';

export type PressableDebounceProps = Omit<PressableProps, 'onPress' | 'style' | 'children'> & {
  onPress?: () => void;
  activeOpacity?: number;
  /** Milliseconds in which further presses are ignored. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** In browsers a long press would select the label. */
const NO_SELECTION: ViewStyle = { userSelect: 'none' };

/** Ignores repeated and accidental presses, see `pressFilter`. */
export function PressableDebounce({
  onPress,
  delay = DEBOUNCE_MS,
  activeOpacity = 0.8,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const page = usePageKey();
  const control = useRef({});
  const handlePress = (event?: GestureResponderEvent) => {
    if (acceptPress({ control: control.current, page, debounceMs: delay }, event)) onPress?.();
  };
  return (
    <Pressable
      {...rest}
      onPress={handlePress}
      style={({ pressed }) => [NO_SELECTION, style, pressed && { opacity: activeOpacity }]}
    >
      {children}
    </Pressable>
  );
}
