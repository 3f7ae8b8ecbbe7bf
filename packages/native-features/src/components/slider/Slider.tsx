import {
  type AccessibilityActionEvent,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { moveValue, toPosition } from './sliderRange';
import { type SlidingOptions, useSliding } from './useSliding';

const TOUCH_HEIGHT = rpx(72);

type SliderProps = Omit<SlidingOptions, 'disabled'> &
  Pick<ViewProps, 'accessibilityLabel' | 'aria-valuetext' | 'testID'> & {
    disabled?: boolean;
    trackHeight: number;
    filledColor: ColorValue;
    restColor: ColorValue;
    thumbColor: ColorValue;
    thumbStyle?: StyleProp<ViewStyle>;
  };

/** A track with one thumb, whose centre can reach both ends of the track. */
export function Slider({
  trackHeight,
  filledColor,
  restColor,
  thumbColor,
  thumbStyle,
  disabled = false,
  accessibilityLabel,
  'aria-valuetext': valueText,
  testID,
  ...sliding
}: SliderProps) {
  const { value, range, thumbSize, onValueChange, onSlidingComplete } = sliding;
  const { shownValue, isTouched, slideArea, tapArea } = useSliding({ ...sliding, disabled });
  const position = `${toPosition(shownValue, range) * 100}%` as const;
  const thumbRadius = thumbSize / 2;

  const handleAccessibilityAction = ({ nativeEvent: { actionName } }: AccessibilityActionEvent) => {
    if (disabled || (actionName !== 'increment' && actionName !== 'decrement')) return;
    const next = moveValue(value, actionName === 'increment' ? 1 : -1, range);
    onValueChange?.(next);
    onSlidingComplete?.(next);
  };

  return (
    <View
      {...slideArea}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={accessibilityLabel}
      aria-valuemin={range.minimumValue}
      aria-valuemax={range.maximumValue}
      aria-valuenow={value}
      aria-valuetext={valueText}
      aria-disabled={disabled}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={handleAccessibilityAction}
      testID={testID}
      style={[styles.slider, disabled && styles.disabled]}
    >
      <View {...tapArea} pointerEvents="box-only" style={styles.tapArea}>
        <View
          style={[
            styles.track,
            {
              height: trackHeight,
              borderRadius: trackHeight / 2,
              marginHorizontal: thumbRadius,
              backgroundColor: restColor,
            },
          ]}
        >
          <View style={{ width: position, height: '100%', backgroundColor: filledColor }} />
        </View>
        <View style={[styles.thumbRail, { left: thumbRadius, right: thumbRadius }]}>
          <View
            style={[
              {
                left: position,
                marginLeft: -thumbRadius,
                width: thumbSize,
                height: thumbSize,
                borderRadius: thumbRadius,
              },
              { backgroundColor: thumbColor },
              thumbStyle,
              isTouched && styles.touchedThumb,
            ]}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { width: '100%', height: rpx(40) },
  disabled: { opacity: 0.5 },
  // Taller than the visible slider, so that it is easy to touch.
  tapArea: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: '50%',
    height: TOUCH_HEIGHT,
    marginTop: -TOUCH_HEIGHT / 2,
    justifyContent: 'center',
  },
  track: { overflow: 'hidden' },
  thumbRail: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  touchedThumb: { transform: [{ scale: 1.25 }] },
});
