import { StyleSheet } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { Text } from '../Text';

/** The duration of a video, in the corner of its cover. */
export const DurationBadge = ({ duration }: { duration: string }) => <Text style={styles.badge}>{duration}</Text>;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: rpx(10),
    bottom: rpx(10),
    paddingHorizontal: rpx(8),
    borderRadius: rpx(RADII.badge),
    overflow: 'hidden',
    fontSize: rpx(TEXT_SIZES.badge),
    lineHeight: rpx(34),
    fontVariant: ['tabular-nums'],
    color: COLORS.text,
    backgroundColor: COLORS.scrim,
  },
});
