import { type ReactNode, useRef } from 'react';
import {
  type Insets,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';

const DEFAULT_DELAY_MS = 500;

export type PressableDebounceProps = Omit<TouchableOpacityProps, 'onPress' | 'hitSlop' | 'style'> & {
  onPress?: () => void;
  delay?: number;
  /** A touch wrapper without visual feedback. */
  inline?: boolean;
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Every press starts the wait anew, so hammering a button runs it once. */
function useDebouncedPress(onPress: (() => void) | undefined, delay: number) {
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  return () => {
    const now = Date.now();
    const isFirst = now - lastPress.current >= delay;
    lastPress.current = now;
    if (isFirst) onPress?.();
  };
}

/** A touch area that swallows repeated taps. */
export function PressableDebounce({
  onPress,
  delay = DEFAULT_DELAY_MS,
  activeOpacity = 0.8,
  inline = false,
  hitSlop,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const press = useDebouncedPress(onPress, delay);
  const margins =
    typeof hitSlop === 'number' ? { top: hitSlop, bottom: hitSlop, left: hitSlop, right: hitSlop } : hitSlop;

  if (inline) {
    return (
      <TouchableWithoutFeedback {...rest} onPress={press} hitSlop={margins}>
        <View style={style}>{children}</View>
      </TouchableWithoutFeedback>
    );
  }
  return (
    <TouchableOpacity {...rest} activeOpacity={activeOpacity} onPress={press} hitSlop={margins} style={style}>
      {children}
    </TouchableOpacity>
  );
}
