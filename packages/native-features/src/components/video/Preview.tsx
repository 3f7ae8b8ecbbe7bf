import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { getUploadVideoConfig } from '../../core/config';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { Text } from '../Text';
import { formatRoundedDuration } from './roundedDuration';
import { ReplaceVideoButton, VideoCover } from './VideoCover';

const BADGE_COLOR = '#3B2583';

type PreviewProps = {
  videoUrl?: string;
  /** Like "02:30" or "1:02:03". */
  duration?: string;
  faceImg?: string;
  /** Adds a badge with the rounded duration. */
  showDuration?: boolean;
};

/** The video that the user imported, at the top of a tool's page. */
export function Preview({ videoUrl = '', duration, faceImg = '', showDuration = false }: PreviewProps) {
  return (
    <View style={styles.card}>
      <VideoCover videoUrl={videoUrl} faceImg={faceImg} duration={duration} />
      <Text style={styles.title}>已导入视频</Text>
      <Text style={styles.hint}>请上传30分钟以内视频</Text>
      {videoUrl ? <ReplaceVideoButton style={styles.replace} /> : null}
      {showDuration && duration ? <RoundedDurationBadge duration={duration} /> : null}
    </View>
  );
}

function RoundedDurationBadge({ duration }: { duration: string }) {
  const [left = BADGE_COLOR, right = left] = getUploadVideoConfig().durationBadgeColors ?? [];
  return (
    <LinearGradient colors={[left, right]} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.badge}>
      <Text style={styles.badgeText}>共计{formatRoundedDuration(duration)}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    height: rpx(686),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.panel,
  },
  title: { marginTop: rpx(30), color: COLORS.text, fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold' },
  hint: { marginTop: rpx(13), color: '#999999', fontSize: rpx(TEXT_SIZES.small) },
  replace: { marginTop: rpx(38) },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: rpx(140),
    height: rpx(46),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: rpx(20),
    borderBottomRightRadius: rpx(20),
  },
  badgeText: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note) },
});
