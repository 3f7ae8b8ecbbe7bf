import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '../../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';

type PlaceBadgeProps = {
  /** Counted from 1. 0: not selected. */
  place: number;
  style?: StyleProp<ViewStyle>;
};

/** Shows the position of an item in a selection, or an empty ring. */
export const PlaceBadge = ({ place, style }: PlaceBadgeProps) => (
  <View style={[styles.ring, place > 0 && styles.selected, style]}>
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
  selected: { backgroundColor: COLORS.mark },
  number: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold', fontVariant: ['tabular-nums'] },
});
