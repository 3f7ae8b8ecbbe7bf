import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CoverPicture } from '../CoverPicture';
import { goBackOrHome } from '../Header';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';
import { DurationBadge } from './DurationBadge';
import { FullScreenVideo } from './FullScreenVideo';
import { PlayBadge, ReplaceIcon } from './videoIcons';

type VideoCoverProps = {
  videoUrl: string;
  faceImg: string;
  /** Like "02:30" or "1:02:03". */
  duration?: string;
  /** Width and height. */
  size?: number;
};

/** The cover of an imported video. A press plays the video in full screen. */
export function VideoCover({ videoUrl, faceImg, duration, size = rpx(154) }: VideoCoverProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel="播放已导入视频"
        onPress={() => setOpen(true)}
        style={[styles.cover, { width: size, height: size }]}
      >
        <CoverPicture uri={faceImg} width={size} fadesIn style={styles.picture} />
        <PlayBadge size={rpx(46)} />
        {duration ? <DurationBadge duration={duration} /> : null}
      </PressableDebounce>
      <FullScreenVideo uri={videoUrl} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

/** Returns to the page where the user picks the video. */
export const ReplaceVideoButton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <PressableDebounce
    accessibilityRole="button"
    activeOpacity={1}
    onPress={goBackOrHome}
    hitSlop={rpx(10)}
    style={[styles.replace, style]}
  >
    <ReplaceIcon width={rpx(42)} height={rpx(42)} />
    <Text style={styles.replaceText}>重新上传</Text>
  </PressableDebounce>
);

const styles = StyleSheet.create({
  cover: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.raised,
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  replace: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(6),
    width: rpx(180),
    height: rpx(62),
    borderRadius: rpx(14),
    backgroundColor: COLORS.selected,
  },
  replaceText: { color: '#F4F4F4', fontSize: rpx(TEXT_SIZES.body) },
});
