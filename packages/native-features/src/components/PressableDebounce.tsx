import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  type Insets,
  type StyleProp,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { useOwnPage } from '../core/pages/openPages';
import { HAMMERING_MS, takePress } from '../core/pages/presses';

export type PressableDebounceProps = Omit<TouchableOpacityProps, 'onPress' | 'hitSlop' | 'style'> & {
  onPress?: () => void;
  /** For so long a further press counts for the one before. */
  delay?: number;
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A touch area that takes only the presses that are meant for it, and of hammering only the first. */
export function PressableDebounce({
  onPress,
  delay = HAMMERING_MS,
  activeOpacity = 0.8,
  hitSlop,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const page = useOwnPage();
  const control = useRef({});
  const press = (event?: GestureResponderEvent) => {
    if (takePress({ control: control.current, page, hammeringMs: delay }, event)) onPress?.();
  };
  const margins =
    typeof hitSlop === 'number' ? { top: hitSlop, bottom: hitSlop, left: hitSlop, right: hitSlop } : hitSlop;

  return (
    <TouchableOpacity {...rest} activeOpacity={activeOpacity} onPress={press} hitSlop={margins} style={style}>
      {children}
    </TouchableOpacity>
  );
}
