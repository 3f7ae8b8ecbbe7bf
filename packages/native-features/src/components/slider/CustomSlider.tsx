import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ACCENTS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { Slider } from './Slider';

type CustomSliderProps = {
  value?: number;
  minimumValue?: number;
  maximumValue?: number;
  step?: number;
  onValueChange?: (value: number) => void;
  onSlidingComplete?: (value: number) => void;
  /** The caller draws scale marks below the slider. */
  ruler?: boolean;
  minimumTrackTintColor?: ColorValue;
  maximumTrackTintColor?: ColorValue;
  disabled?: boolean;
  /** Only `width` and `backgroundColor` are used. */
  thumbStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

/** The slider for settings. A controlled component. */
export function CustomSlider({
  value = 0,
  minimumValue = 0,
  maximumValue = 100,
  step = 1,
  onValueChange,
  onSlidingComplete,
  ruler = false,
  minimumTrackTintColor = ACCENTS.on,
  maximumTrackTintColor = '#32323B',
  disabled = false,
  thumbStyle,
  accessibilityLabel,
}: CustomSliderProps) {
  const { width, backgroundColor } = StyleSheet.flatten(thumbStyle) ?? {};
  return (
    <View style={styles.box}>
      <Slider
        value={value}
        range={{ minimumValue, maximumValue, step }}
        onValueChange={onValueChange}
        onSlidingComplete={onSlidingComplete}
        disabled={disabled}
        trackHeight={rpx(8)}
        filledColor={minimumTrackTintColor}
        restColor={maximumTrackTintColor}
        thumbSize={typeof width === 'number' && width > 0 ? width : rpx(28)}
        thumbColor={typeof backgroundColor === 'string' ? backgroundColor : '#fff'}
        accessibilityLabel={accessibilityLabel}
        testID={ruler ? 'duration-ruler-slider' : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { flex: 1, justifyContent: 'center' } });
