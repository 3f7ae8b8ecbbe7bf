import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { SubmitKind } from './useSubmitPress';

type Button = { text: string; width: number };

type SubmitButtonRowProps = {
  primary: Button;
  /** Shown on the left. */
  secondary?: Button;
  disabled?: boolean;
  onPress: (kind: SubmitKind) => void;
  style?: StyleProp<ViewStyle>;
};

/** One or two buttons at the bottom of a page. */
export function SubmitButtonRow({ primary, secondary, disabled, onPress, style }: SubmitButtonRowProps) {
  const { secondaryButtonColors } = useNativeFeaturesTheme().dialog;
  return (
    <View style={[styles.box, style]}>
      <View style={styles.row}>
        {secondary ? (
          <View style={styles.cell}>
            <LinearButton
              {...secondary}
              height={rpx(90)}
              disabled={disabled}
              colors={secondaryButtonColors}
              textStyle={styles.secondaryText}
              onPress={() => onPress('secondary')}
            />
          </View>
        ) : null}
        <View style={styles.cell}>
          <LinearButton {...primary} height={rpx(90)} disabled={disabled} onPress={() => onPress('primary')} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: rpx(20) },
  row: { flexDirection: 'row', justifyContent: 'center' },
  cell: { flex: 1, alignItems: 'center' },
  secondaryText: { color: COLORS.text },
});
