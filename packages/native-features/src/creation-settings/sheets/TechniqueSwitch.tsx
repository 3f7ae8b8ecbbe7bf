import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Switch } from '../../components/Switch';
import { Text } from '../../components/Text';
import { getDialogsConfig, useNativeFeaturesTheme } from '../../core/config';
import { ACCENTS, COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { sheetRpx } from './sheetRpx';

type TechniqueSwitchProps = {
  label: string;
  isOn: boolean;
  onPress: () => void;
  /** Opens further settings of the technique. Undefined if there are none. */
  onOpenDetails?: () => void;
};

/** The name and switch of a packaging technique, half as wide as the sheet. */
export function TechniqueSwitch({ label, isOn, onPress, onOpenDetails }: TechniqueSwitchProps) {
  const { primaryTextColor } = useNativeFeaturesTheme();
  const { switchOnColor = ACCENTS.on } = getDialogsConfig();
  return (
    <View style={styles.cell}>
      <PressableDebounce
        accessibilityRole={onOpenDetails ? 'button' : 'text'}
        disabled={!onOpenDetails}
        style={styles.label}
        onPress={onOpenDetails}
      >
        <Text numberOfLines={1} style={[styles.text, onOpenDetails && { color: primaryTextColor }]}>
          {label}
        </Text>
      </PressableDebounce>
      <Switch
        value={isOn}
        accessibilityLabel={label}
        trackColors={{ on: switchOnColor, off: COLORS.off }}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { width: sheetRpx(310), height: sheetRpx(88), flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, height: '100%', justifyContent: 'center' },
  text: { fontSize: sheetRpx(TEXT_SIZES.body), color: COLORS.text },
});
