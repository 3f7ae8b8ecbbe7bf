import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type PlaceBadgeProps = {
  /** From 1 on; 0 is not marked. */
  place: number;
  style?: StyleProp<ViewStyle>;
};

/** The number that a marked item has in the choice, or an empty ring. */
export const PlaceBadge = ({ place, style }: PlaceBadgeProps) => (
  <View style={[styles.ring, place > 0 && styles.marked, style]}>
    {place > 0 ? <Text style={styles.number}>{place}</Text> : null}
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
  marked: { backgroundColor: COLORS.mark },
  number: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold', fontVariant: ['tabular-nums'] },
});
