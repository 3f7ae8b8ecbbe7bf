import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { sheetRpx } from './sheetRpx';

/** Selects a row of a list. */
export const UseButton = ({ isUsed, onUse }: { isUsed: boolean; onUse: () => void }) =>
  isUsed ? (
    <View style={[styles.rounded, styles.box, styles.used]}>
      <Text style={styles.text}>已用</Text>
    </View>
  ) : (
    <LinearButton
      text="使用"
      width={sheetRpx(76)}
      height={sheetRpx(38)}
      hitSlop={sheetRpx(20)}
      containerStyle={styles.rounded}
      textStyle={styles.text}
      onPress={onUse}
    />
  );

const styles = StyleSheet.create({
  rounded: { borderRadius: sheetRpx(RADII.badge) },
  box: { width: sheetRpx(76), height: sheetRpx(38), alignItems: 'center', justifyContent: 'center' },
  used: { backgroundColor: '#7D7D7D' },
  text: { fontSize: sheetRpx(TEXT_SIZES.badge), fontWeight: 'normal', color: COLORS.text },
});
