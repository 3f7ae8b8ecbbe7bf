import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { DurationBadge } from '../../components/video/DurationBadge';
import { formatTime } from '../../core/texts/time';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { MEDIA_KIND_NAMES } from '../mediaKinds';
import { AssetPicture } from './AssetPicture';
import { PlaceBadge } from './PlaceBadge';

type AssetTileProps = {
  asset: GalleryAsset;
  size: number;
  /** From 1 on; 0 is not marked. Absent: tiles get no marks. */
  place?: number;
  onPress: (asset: GalleryAsset) => void;
};

/** An album shows dozens of them: a new mark draws only its own tile again. */
export const AssetTile = memo(function AssetTile({ asset, size, place, onPress }: AssetTileProps) {
  const { uri, filename, duration, mediaType } = asset;
  return (
    <PressableDebounce
      accessibilityRole={place === undefined ? 'button' : 'checkbox'}
      accessibilityLabel={`${MEDIA_KIND_NAMES[mediaType]} ${filename}`}
      aria-checked={place === undefined ? undefined : place > 0}
      onPress={() => onPress(asset)}
      style={[styles.tile, { width: size, height: size }]}
    >
      <AssetPicture uri={uri} style={styles.picture} />
      {place ? <View style={styles.shade} /> : null}
      {mediaType === 'video' ? <DurationBadge duration={formatTime(duration)} /> : null}
      {place === undefined ? null : <PlaceBadge place={place} style={styles.badge} />}
    </PressableDebounce>
  );
});

const GAP = 1.5;

const styles = StyleSheet.create({
  tile: { padding: GAP },
  picture: { flex: 1 },
  shade: {
    position: 'absolute',
    top: GAP,
    left: GAP,
    right: GAP,
    bottom: GAP,
    borderWidth: rpx(6),
    borderColor: COLORS.mark,
    backgroundColor: 'rgba(18, 18, 18, 0.4)',
  },
  badge: { position: 'absolute', top: rpx(10), right: rpx(10) },
});
