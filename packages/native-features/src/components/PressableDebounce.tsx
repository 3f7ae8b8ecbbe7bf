import { type ReactNode, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useOwnPage } from '../core/pages/openPages';
import { HAMMERING_MS, takePress } from '../core/pages/presses';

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
  delay = HAMMERING_MS,
  activeOpacity = 0.8,
  style,
  children,
  ...rest
}: PressableDebounceProps) {
  const page = useOwnPage();
  const control = useRef({});
  const press = (event?: GestureResponderEvent) => {
    if (takePress({ control: control.current, page, hammeringMs: delay }, event)) onPress?.();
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
