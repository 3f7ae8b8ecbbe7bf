import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableDebounce } from '../components/PressableDebounce';
import { Text } from '../components/Text';
import { FullScreenVideo } from '../components/video/FullScreenVideo';
import { PlayBadge } from '../components/video/videoIcons';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type VideoComparisonViewProps = {
  imageUrl: PictureProps['source'];
  videoUrl: string;
  videoTitle: string;
  style?: StyleProp<ViewStyle>;
};

/** Shows the effect of a tool, before and after. The image opens a video. */
export function VideoComparisonView({ imageUrl, videoUrl, videoTitle, style }: VideoComparisonViewProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.card, style]}>
      <PressableDebounce
        accessibilityRole="button"
        accessibilityLabel={`播放${videoTitle}`}
        style={styles.image}
        onPress={() => setOpen(true)}
      >
        <Picture source={imageUrl} />
        <PlayBadge size={rpx(56)} />
      </PressableDebounce>
      <Text numberOfLines={1} style={styles.title}>
        {videoTitle}
      </Text>
      <FullScreenVideo uri={videoUrl} visible={isOpen} onClose={() => setOpen(false)} />
    </View>
  );
}

const titleSize = Math.min(rpx(TEXT_SIZES.heading), 16);

const styles = StyleSheet.create({
  card: { width: '100%', backgroundColor: COLORS.panel },
  image: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: rpx(38),
    borderRadius: rpx(RADII.tile),
    overflow: 'hidden',
  },
  title: {
    marginTop: rpx(20),
    fontSize: titleSize,
    lineHeight: Math.ceil(titleSize * 1.35),
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.text,
  },
});
