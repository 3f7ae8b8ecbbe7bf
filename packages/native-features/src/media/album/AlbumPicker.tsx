import type { GalleryAlbum, GalleryAsset } from 'platform/src/gallery/gallery';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Layer } from '../../components/layers/Layer';
import { Text } from '../../components/Text';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { MEDIA_KIND_NAMES, type MediaKind } from '../mediaKinds';
import { AlbumHeader } from './AlbumHeader';
import { AlbumList } from './AlbumList';
import { AssetGrid } from './AssetGrid';
import { AudioList } from './AudioList';
import { AlbumDenied, AlbumEmpty, AlbumFailed, LimitedAccess } from './albumMessages';
import type { AlbumState } from './albumReader';
import { useAlbum } from './useAlbum';
import { stressAlbum } from './videoRollLog';

export type AlbumPickerProps = {
  visible: boolean;
  /** Called if the user cancels. */
  onClose: () => void;
  kind: MediaKind;
  pageSize?: number;
  /** Shown below the title. */
  hint?: string;
  /** The selected assets in their order. Undefined: a press picks a single asset. */
  selectedIds?: readonly string[];
  onPress: (asset: GalleryAsset) => void;
  /** Shown below the album. */
  footer?: ReactNode;
  /** Called once per opening, when the album has loaded or can't be shown. */
  onOpen?: (album: AlbumResult) => void;
};

export type AlbumResult = Exclude<AlbumState, { status: 'loading' }>;

/** Shows the phone's photos, videos or audio files on the full screen. The caller stores the selection. */
export const AlbumPicker = ({ visible, onClose, ...page }: AlbumPickerProps) => (
  <Layer label={`选择${MEDIA_KIND_NAMES[page.kind]}`} isOpen={visible} motion="slide" onBack={onClose}>
    <AlbumPage {...page} />
  </Layer>
);

type AlbumPageProps = Omit<AlbumPickerProps, 'visible' | 'onClose'>;

function AlbumPage({ kind, pageSize = 30, hint, selectedIds, onPress, footer, onOpen }: AlbumPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [isAlbumListOpen, setAlbumListOpen] = useState(false);
  const [currentAlbum, setCurrentAlbum] = useState<GalleryAlbum>();
  const { album, loadMore, reload } = useAlbum({ kind, albumId: currentAlbum?.id, pageSize });
  useReportResult(album, onOpen);
  useEffect(() => {
    if (kind === 'video') void stressAlbum();
  }, [kind]);

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <AlbumHeader
        kind={kind}
        albumTitle={currentAlbum?.title}
        isAlbumListOpen={isAlbumListOpen}
        onPressTitle={() => setAlbumListOpen(!isAlbumListOpen)}
      />
      <View style={styles.fill}>
        {hint ? <Text style={styles.hint}>{hint}</Text> : null}
        {album.status === 'ready' && album.isLimited ? <LimitedAccess kind={kind} /> : null}
        <View style={styles.fill}>
          <AlbumContent {...{ kind, album, selectedIds, onPress }} onRetry={reload} onEndReached={loadMore} />
        </View>
        {album.status === 'denied' ? null : footer}
        <View style={{ height: bottom }} />
        {isAlbumListOpen ? (
          <AlbumList
            kind={kind}
            currentId={currentAlbum?.id}
            onClose={() => setAlbumListOpen(false)}
            onSelect={(selected) => {
              setCurrentAlbum(selected);
              setAlbumListOpen(false);
            }}
          />
        ) : null}
      </View>
    </View>
  );
}

type AlbumContentProps = Pick<AlbumPickerProps, 'kind' | 'selectedIds' | 'onPress'> & {
  album: AlbumState;
  onRetry: () => void;
  onEndReached: () => void;
};

function AlbumContent({ kind, album, onRetry, ...list }: AlbumContentProps) {
  if (album.status === 'loading') return null;
  if (album.status === 'denied') return <AlbumDenied kind={kind} />;
  if (album.status === 'failed') return <AlbumFailed error={album.error} onRetry={onRetry} />;
  if (kind === 'audio') return <AudioList {...list} assets={album.assets} />;
  if (album.assets.length === 0) return <AlbumEmpty kind={kind} />;
  // The key makes another album start at the top.
  return <AssetGrid {...list} key={album.albumId} assets={album.assets} />;
}

function useReportResult(album: AlbumState, onOpen?: (album: AlbumResult) => void) {
  const isReported = useRef(false);
  const report = useEffectEvent((result: AlbumResult) => onOpen?.(result));
  useEffect(() => {
    if (album.status === 'loading' || isReported.current) return;
    isReported.current = true;
    report(album);
  }, [album]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.page },
  fill: { flex: 1 },
  hint: { paddingBottom: rpx(20), color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), textAlign: 'center' },
});
