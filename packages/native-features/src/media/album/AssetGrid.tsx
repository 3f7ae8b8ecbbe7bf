import { FlashList } from '@shopify/flash-list';
import type { GalleryAsset } from 'platform/src/gallery/gallery';
import { useWindowDimensions } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { useStableCallback } from '../../core/utils/useStableCallback';
import { AssetTile } from './AssetTile';

const COLUMNS = 4;

type AssetGridProps = {
  assets: readonly GalleryAsset[];
  selectedIds?: readonly string[];
  onPress: (asset: GalleryAsset) => void;
  onEndReached: () => void;
};

export function AssetGrid({ assets, selectedIds, onPress, onEndReached }: AssetGridProps) {
  const { width } = useWindowDimensions();
  // Tablets get more tiles, not larger ones.
  const columns = Math.max(COLUMNS, Math.floor(width / rpx(190)));
  const press = useStableCallback(onPress);

  return (
    <FlashList
      data={assets}
      numColumns={columns}
      keyExtractor={({ id }) => id}
      extraData={selectedIds}
      renderItem={({ item }) => (
        <AssetTile
          asset={item}
          size={width / columns}
          number={selectedIds ? selectedIds.indexOf(item.id) + 1 : undefined}
          onPress={press}
        />
      )}
      // Loads the next page early, so that fast scrolling does not reach the end.
      onEndReachedThreshold={3}
      onEndReached={onEndReached}
    />
  );
}
