import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type NumberBadgeProps = {
  /** Counted from 1. 0: not selected. */
  number: number;
  style?: StyleProp<ViewStyle>;
};

/** Shows the position of an item in a selection, or an empty ring. */
export const NumberBadge = ({ number, style }: NumberBadgeProps) => (
  <View style={[styles.ring, number > 0 && styles.selected, style]}>
    {number > 0 ? <Text style={styles.number}>{number}</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  ring: {
    minWidth: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(6),
    borderWidth: rpx(3),
    borderColor: COLORS.text,
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.scrim,
  },
  selected: { backgroundColor: COLORS.highlight },
  number: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold', fontVariant: ['tabular-nums'] },
});
