import { FlashList } from '@shopify/flash-list';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useWindowDimensions } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { useStableCallback } from '../../core/utils/useStableCallback';
import { AssetTile } from './AssetTile';

const COLUMNS = 4;

type AssetGridProps = {
  assets: readonly GalleryAsset[];
  markedIds?: readonly string[];
  onPress: (asset: GalleryAsset) => void;
  onEndReached: () => void;
};

/** Photos or videos side by side. A new mark redraws its tile only. */
export function AssetGrid({ assets, markedIds, onPress, onEndReached }: AssetGridProps) {
  const { width } = useWindowDimensions();
  // Tablets get more tiles, not larger ones.
  const columns = Math.max(COLUMNS, Math.floor(width / rpx(190)));
  const press = useStableCallback(onPress);

  return (
    <FlashList
      data={assets}
      numColumns={columns}
      keyExtractor={({ id }) => id}
      extraData={markedIds}
      renderItem={({ item }) => (
        <AssetTile
          asset={item}
          size={width / columns}
          place={markedIds ? markedIds.indexOf(item.id) + 1 : undefined}
          onPress={press}
        />
      )}
      // The next page is there before a quick thumb is.
      onEndReachedThreshold={3}
      onEndReached={onEndReached}
    />
  );
}
