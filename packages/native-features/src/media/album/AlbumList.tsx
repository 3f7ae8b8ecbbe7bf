import { FlashList } from '@shopify/flash-list';
import { useQuery } from '@tanstack/react-query';
import Check from 'lucide-react-native/icons/check';
import { type GalleryAlbum, gallery } from 'platform/src/gallery/gallery';
import { StyleSheet } from 'react-native';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import { useLayer } from '../../core/navigation/useLayer';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { MediaKind } from '../mediaKinds';
import { AssetPicture } from './AssetPicture';
import { getAllTitle } from './albumTitles';

type AlbumListProps = {
  kind: MediaKind;
  /** Undefined: all albums. */
  currentId?: string;
  onSelect: (album?: GalleryAlbum) => void;
  /** Called if the user goes back without selecting an album. */
  onClose: () => void;
};

/** Covers the current album. The first row selects all albums. */
export function AlbumList({ kind, currentId, onSelect, onClose }: AlbumListProps) {
  useLayer({ onBack: onClose });
  const { data: albums = [] } = useQuery({ queryKey: ['albums', kind], queryFn: () => gallery.listAlbums(kind) });
  return (
    <FlashList
      data={[undefined, ...albums]}
      keyExtractor={(album) => album?.id ?? ''}
      extraData={currentId}
      accessibilityRole="radiogroup"
      renderItem={({ item: album }) => (
        <PressableDebounce
          accessibilityRole="radio"
          aria-checked={album?.id === currentId}
          onPress={() => onSelect(album)}
          style={styles.row}
        >
          {/* The first album was changed last, so its cover is the newest file of all. */}
          <AssetPicture uri={(album ?? albums[0])?.coverUri} style={styles.cover} />
          <Text numberOfLines={1} style={styles.title}>
            {album?.title ?? getAllTitle(kind)}
          </Text>
          {album?.id === currentId ? <Check size={rpx(40)} color={COLORS.highlight} strokeWidth={2.5} /> : null}
        </PressableDebounce>
      )}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.page },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(28),
    paddingHorizontal: rpx(30),
    paddingVertical: rpx(14),
  },
  cover: { width: rpx(112), height: rpx(112), borderRadius: rpx(RADII.tile) },
  title: { flex: 1, color: COLORS.text, fontSize: rpx(TEXT_SIZES.label) },
});
