import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { useNativeFeaturesTheme } from '../core/config';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { SubmitKind } from './useSubmitPress';

type Button = { text: string; width: number };

type SubmitButtonRowProps = {
  primary: Button;
  /** Stands on the left. */
  secondary?: Button;
  disabled?: boolean;
  onPress: (kind: SubmitKind) => void;
  style?: StyleProp<ViewStyle>;
};

/** The one or two buttons at the foot of a tool page. */
export function SubmitButtonRow({ primary, secondary, disabled, onPress, style }: SubmitButtonRowProps) {
  const { secondaryButtonColors } = useNativeFeaturesTheme().dialog;
  return (
    <View style={[styles.box, style]}>
      <View style={styles.row}>
        {secondary ? (
          <View style={styles.share}>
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
        <View style={styles.share}>
          <LinearButton {...primary} height={rpx(90)} disabled={disabled} onPress={() => onPress('primary')} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: rpx(20) },
  row: { flexDirection: 'row', justifyContent: 'center' },
  share: { flex: 1, alignItems: 'center' },
  secondaryText: { color: COLORS.text },
});
