import { useEffect, useRef, useState } from 'react';
import { Animated, type DimensionValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { overridable } from './overrides';
import { PressableDebounce } from './PressableDebounce';
import { useAnimatedValue } from './useAnimatedValue';

type SwitchProps = {
  value: boolean;
  /** The switch does not turn by itself: the caller changes `value`. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  trackColors?: { on: string; off: string };
  accessibilityLabel?: string;
};

const TURN_MS = 400;
const TRACK_PADDING = rpx(3);

const lengthOr = (length: DimensionValue | undefined, fallback: number) =>
  typeof length === 'number' ? length : fallback;

export const Switch = overridable('Switch', UsualSwitch);

function UsualSwitch({ value, onPress, style, trackColors, accessibilityLabel }: SwitchProps) {
  const theme = useNativeFeaturesTheme();
  const { on, off } = trackColors ?? { on: theme.switch.onColor, off: COLORS.off };
  const [{ width, height }] = useState(() => {
    const given = StyleSheet.flatten(style);
    return { width: lengthOr(given?.width, rpx(78)), height: lengthOr(given?.height, rpx(40)) };
  });
  const thumbSize = height - 2 * TRACK_PADDING;

  const shownValue = useRef(value);
  const turned = useAnimatedValue(value ? 1 : 0);
  useEffect(() => {
    if (shownValue.current === value) return;
    shownValue.current = value;
    Animated.timing(turned, { toValue: value ? 1 : 0, duration: TURN_MS, useNativeDriver: false }).start();
  }, [value, turned]);

  return (
    <PressableDebounce
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      hitSlop={rpx(16)}
      onPress={onPress}
      style={[{ width, height }, style]}
    >
      <Animated.View
        style={{
          flex: 1,
          padding: TRACK_PADDING,
          borderRadius: height / 2,
          backgroundColor: turned.interpolate({ inputRange: [0, 1], outputRange: [off, on] }),
        }}
      >
        <Animated.View
          style={{
            width: thumbSize,
            height: thumbSize,
            borderRadius: height / 2,
            backgroundColor: COLORS.text,
            transform: [{ translateX: turned.interpolate({ inputRange: [0, 1], outputRange: [0, width - height] }) }],
          }}
        />
      </Animated.View>
    </PressableDebounce>
  );
}
