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
import { NumberBadge } from './NumberBadge';

type AssetTileProps = {
  asset: GalleryAsset;
  size: number;
  /** Position in the selection, counted from 1. 0: not selected. Undefined: can't be selected. */
  number?: number;
  onPress: (asset: GalleryAsset) => void;
};

/** Memoized, as an album shows dozens of tiles, and a selection changes only a few. */
export const AssetTile = memo(function AssetTile({ asset, size, number, onPress }: AssetTileProps) {
  const { uri, filename, duration, mediaType } = asset;
  return (
    <PressableDebounce
      accessibilityRole={number === undefined ? 'button' : 'checkbox'}
      accessibilityLabel={`${MEDIA_KIND_NAMES[mediaType]} ${filename}`}
      aria-checked={number === undefined ? undefined : number > 0}
      onPress={() => onPress(asset)}
      style={[styles.tile, { width: size, height: size }]}
    >
      <AssetPicture uri={uri} style={styles.picture} />
      {number ? <View style={styles.selected} /> : null}
      {mediaType === 'video' ? <DurationBadge duration={formatTime(duration)} /> : null}
      {number === undefined ? null : <NumberBadge number={number} style={styles.badge} />}
    </PressableDebounce>
  );
});

const GAP = 1.5;

const styles = StyleSheet.create({
  tile: { padding: GAP },
  picture: { flex: 1 },
  selected: {
    position: 'absolute',
    top: GAP,
    left: GAP,
    right: GAP,
    bottom: GAP,
    borderWidth: rpx(6),
    borderColor: COLORS.highlight,
    backgroundColor: 'rgba(18, 18, 18, 0.4)',
  },
  badge: { position: 'absolute', top: rpx(10), right: rpx(10) },
});
