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
  /** Must change `value`: the switch has no state of its own. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  trackColors?: { on: string; off: string };
  accessibilityLabel?: string;
};

const ANIMATION_MS = 400;
const TRACK_PADDING = rpx(3);

const getPixels = (length: DimensionValue | undefined, fallback: number) =>
  typeof length === 'number' ? length : fallback;

export const Switch = overridable('Switch', DefaultSwitch);

function DefaultSwitch({ value, onPress, style, trackColors, accessibilityLabel }: SwitchProps) {
  const theme = useNativeFeaturesTheme();
  const { on, off } = trackColors ?? { on: theme.switch.onColor, off: COLORS.off };
  const [{ width, height }] = useState(() => {
    const flatStyle = StyleSheet.flatten(style);
    return { width: getPixels(flatStyle?.width, rpx(78)), height: getPixels(flatStyle?.height, rpx(40)) };
  });
  const thumbSize = height - 2 * TRACK_PADDING;

  const lastValue = useRef(value);
  const progress = useAnimatedValue(value ? 1 : 0);
  useEffect(() => {
    if (lastValue.current === value) return;
    lastValue.current = value;
    Animated.timing(progress, { toValue: value ? 1 : 0, duration: ANIMATION_MS, useNativeDriver: false }).start();
  }, [value, progress]);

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
          backgroundColor: progress.interpolate({ inputRange: [0, 1], outputRange: [off, on] }),
        }}
      >
        <Animated.View
          style={{
            width: thumbSize,
            height: thumbSize,
            borderRadius: height / 2,
            backgroundColor: COLORS.text,
            transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [0, width - height] }) }],
          }}
        />
      </Animated.View>
    </PressableDebounce>
  );
}
