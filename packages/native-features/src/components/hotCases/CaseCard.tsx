import { LinearGradient } from 'expo-linear-gradient';
import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import playPicture from '../../assets/images/ai-generate/play.png';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { CoverPicture } from '../CoverPicture';
import { PressableDebounce } from '../PressableDebounce';
import { Text } from '../Text';

export type CaseSize = { width: number; height: number };

type CaseCardProps = {
  coverUrl: string;
  label: string;
  /** In design units. */
  size: CaseSize;
  onPress: () => void;
};

/** The cover of an example video. */
export function CaseCard({ coverUrl, label, size, onPress }: CaseCardProps) {
  const width = rpx(size.width);
  return (
    <PressableDebounce
      accessibilityRole="button"
      accessibilityLabel={label || '热门案例'}
      style={[styles.card, { width, height: rpx(size.height) }]}
      onPress={onPress}
    >
      {coverUrl ? <CoverPicture uri={coverUrl} width={width} fadesIn /> : null}
      <View style={styles.center}>
        <View style={styles.play}>
          <Picture source={playPicture} style={styles.playIcon} />
        </View>
      </View>
      {label ? (
        <LinearGradient colors={['rgba(20, 20, 25, 0)', 'rgba(20, 20, 25, 0.9)']} style={styles.labelBackground}>
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
        </LinearGradient>
      ) : null}
    </PressableDebounce>
  );
}

const styles = StyleSheet.create({
  card: {
    justifyContent: 'flex-end',
    borderRadius: rpx(RADII.card),
    overflow: 'hidden',
    backgroundColor: COLORS.panel,
  },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { padding: rpx(10), borderRadius: rpx(RADII.pill), backgroundColor: COLORS.scrim },
  playIcon: { width: rpx(30), height: rpx(30) },
  labelBackground: { minHeight: rpx(82), justifyContent: 'flex-end', padding: rpx(12) },
  label: {
    fontSize: rpx(TEXT_SIZES.small),
    lineHeight: rpx(36),
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.text,
  },
});
