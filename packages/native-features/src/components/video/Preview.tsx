import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getUploadVideoConfig } from '../../core/config';
import { rpx } from '../../core/rpx';
import { CustomImage } from '../CustomImage';
import { goBackOrHome } from '../Header';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';
import { VideoWindow } from './VideoWindow';
import { PlayIcon, ReplaceIcon } from './videoIcons';
import { toWholeMinutes } from './wholeMinutes';

const BADGE_COLOR = '#3B2583';

type PreviewProps = {
  videoUrl?: string;
  /** Like "02:30" or "1:02:03". */
  duration?: string;
  faceImg?: string;
  /** Adds a badge with the length in minutes. */
  showDuration?: boolean;
};

/** The video that the user imported, at the top of a tool's page. */
export function Preview({ videoUrl = '', duration, faceImg = '', showDuration = false }: PreviewProps) {
  const [isOpen, setOpen] = useState(false);

  return (
    <View style={styles.card}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="播放已导入视频"
        onPress={() => setOpen(true)}
        style={styles.cover}
      >
        <CustomImage source={{ uri: faceImg }} contentFit="cover" style={styles.picture} />
        <PlayIcon width={rpx(46)} height={rpx(46)} />
        {duration ? <Text style={styles.duration}>{duration}</Text> : null}
      </PressableDebounce>
      <Text style={styles.title}>已导入视频</Text>
      <Text style={styles.hint}>请上传30分钟以内视频</Text>
      {videoUrl ? (
        <PressableDebounce
          accessibilityRole="button"
          activeOpacity={1}
          onPress={goBackOrHome}
          hitSlop={rpx(10)}
          style={styles.replace}
        >
          <ReplaceIcon width={rpx(42)} height={rpx(42)} />
          <Text style={styles.replaceText}>重新上传</Text>
        </PressableDebounce>
      ) : null}
      {showDuration && duration ? <MinutesBadge duration={duration} /> : null}
      <VideoWindow uri={videoUrl} visible={isOpen} onClose={() => setOpen(false)} />
    </View>
  );
}

function MinutesBadge({ duration }: { duration: string }) {
  const [left = BADGE_COLOR, right = left] = getUploadVideoConfig().durationBadgeColors ?? [];
  return (
    <LinearGradient colors={[left, right]} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.badge}>
      <Text style={styles.badgeText}>共计{toWholeMinutes(duration)}分钟</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    height: rpx(686),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(16),
    overflow: 'hidden',
    backgroundColor: '#1D1E22',
  },
  cover: {
    width: rpx(154),
    height: rpx(154),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(16),
    overflow: 'hidden',
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  duration: { position: 'absolute', right: rpx(10), bottom: rpx(10), color: '#FFFFFF', fontSize: rpx(20) },
  title: { marginTop: rpx(30), color: '#FFFFFF', fontSize: rpx(32), fontWeight: 'bold' },
  hint: { marginTop: rpx(13), color: '#999999', fontSize: rpx(26) },
  replace: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(6),
    width: rpx(180),
    height: rpx(62),
    marginTop: rpx(38),
    borderRadius: rpx(14),
    backgroundColor: '#383D47',
  },
  replaceText: { color: '#F4F4F4', fontSize: rpx(28) },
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
  badgeText: { color: '#FFFFFF', fontSize: rpx(24) },
});
