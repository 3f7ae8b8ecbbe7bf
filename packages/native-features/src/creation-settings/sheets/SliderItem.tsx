import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CustomSlider } from '../../components/slider/CustomSlider';
import { Text } from '../../components/Text';
import { getDialogsConfig } from '../../core/config';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { sheetRpx } from './sheetRpx';

type SliderItemProps = {
  title: string;
  value?: number;
  minimumValue: number;
  maximumValue: number;
  /** Decimal places of the value. They also determine the step. */
  decimals?: number;
  unit?: string;
  onValueChange: (value: number) => void;
  style?: StyleProp<ViewStyle>;
};

export function SliderItem({
  title,
  value = 0,
  minimumValue,
  maximumValue,
  decimals = 1,
  unit = '',
  onValueChange,
  style,
}: SliderItemProps) {
  return (
    <View style={[styles.row, style]}>
      <Text style={styles.title}>{title}</Text>
      <CustomSlider
        accessibilityLabel={title}
        value={value}
        minimumValue={minimumValue}
        maximumValue={maximumValue}
        step={10 ** -decimals}
        minimumTrackTintColor={getDialogsConfig().selectedTextColor}
        onValueChange={(next) => onValueChange(Number(next.toFixed(decimals)))}
      />
      <Text style={styles.value}>
        {value.toFixed(decimals)}
        {unit}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: sheetRpx(100),
    flexDirection: 'row',
    alignItems: 'center',
    gap: sheetRpx(24),
    marginHorizontal: sheetRpx(40),
  },
  title: { width: sheetRpx(100), fontSize: sheetRpx(TEXT_SIZES.body), textAlign: 'right', color: COLORS.text },
  value: { width: sheetRpx(80), fontSize: sheetRpx(TEXT_SIZES.body), textAlign: 'right', color: COLORS.text },
});
