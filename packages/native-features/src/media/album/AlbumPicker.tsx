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
import { AlbumFailed, AlbumRefused, LimitedAccess, NoPictures } from './albumNotes';
import type { AlbumState } from './albumReader';
import { SoundList } from './SoundList';
import { useAlbum } from './useAlbum';
import { stressAlbum } from './videoRollLog';

export type AlbumPickerProps = {
  visible: boolean;
  /** The user leaves without a choice. */
  onClose: () => void;
  kind: MediaKind;
  pageSize?: number;
  /** A line below the title. */
  hint?: string;
  /** Marked assets show their place in this list. Without it a tap is the choice, and nothing gets a mark. */
  markedIds?: readonly string[];
  onPress: (asset: GalleryAsset) => void;
  /** Stands below the album, in the reach of the thumb. */
  footer?: ReactNode;
  /** Told once for each opening, when it is clear whether there is something to show. */
  onOpen?: (album: AlbumOutcome) => void;
};

export type AlbumOutcome = Exclude<AlbumState, { status: 'loading' }>;

/** The phone's photos, videos or sounds over the whole screen. It keeps no choice: its caller does. */
export const AlbumPicker = ({ visible, onClose, ...page }: AlbumPickerProps) => (
  <Layer label={`选择${MEDIA_KIND_NAMES[page.kind]}`} isOpen={visible} motion="slide" onBack={onClose}>
    <AlbumPage {...page} />
  </Layer>
);

type AlbumPageProps = Omit<AlbumPickerProps, 'visible' | 'onClose'>;

function AlbumPage({ kind, pageSize = 30, hint, markedIds, onPress, footer, onOpen }: AlbumPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [isChoosingAlbum, setChoosingAlbum] = useState(false);
  const [shownAlbum, setShownAlbum] = useState<GalleryAlbum>();
  const { album, readOn, readAgain } = useAlbum({ kind, albumId: shownAlbum?.id, pageSize });
  useOutcome(album, onOpen);
  useEffect(() => {
    if (kind === 'video') void stressAlbum();
  }, [kind]);

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <AlbumHeader
        kind={kind}
        albumTitle={shownAlbum?.title}
        isChoosingAlbum={isChoosingAlbum}
        onPressTitle={() => setChoosingAlbum(!isChoosingAlbum)}
      />
      <View style={styles.fill}>
        {hint ? <Text style={styles.hint}>{hint}</Text> : null}
        {album.status === 'ready' && album.isLimited ? <LimitedAccess kind={kind} /> : null}
        <View style={styles.fill}>
          <AlbumContent {...{ kind, album, markedIds, onPress }} onRetry={readAgain} onEndReached={readOn} />
        </View>
        {album.status === 'refused' ? null : footer}
        <View style={{ height: bottom }} />
        {isChoosingAlbum ? (
          <AlbumList
            kind={kind}
            shownId={shownAlbum?.id}
            onClose={() => setChoosingAlbum(false)}
            onChoose={(chosen) => {
              setShownAlbum(chosen);
              setChoosingAlbum(false);
            }}
          />
        ) : null}
      </View>
    </View>
  );
}

type AlbumContentProps = Pick<AlbumPickerProps, 'kind' | 'markedIds' | 'onPress'> & {
  album: AlbumState;
  onRetry: () => void;
  onEndReached: () => void;
};

function AlbumContent({ kind, album, onRetry, ...list }: AlbumContentProps) {
  if (album.status === 'loading') return null;
  if (album.status === 'refused') return <AlbumRefused kind={kind} />;
  if (album.status === 'failed') return <AlbumFailed error={album.error} onRetry={onRetry} />;
  if (kind === 'audio') return <SoundList {...list} sounds={album.assets} />;
  if (album.assets.length === 0) return <NoPictures kind={kind} />;
  // Another album starts at its top.
  return <AssetGrid {...list} key={album.albumId} assets={album.assets} />;
}

function useOutcome(album: AlbumState, onOpen?: (album: AlbumOutcome) => void) {
  const isTold = useRef(false);
  const tell = useEffectEvent((outcome: AlbumOutcome) => onOpen?.(outcome));
  useEffect(() => {
    if (album.status === 'loading' || isTold.current) return;
    isTold.current = true;
    tell(album);
  }, [album]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.page },
  fill: { flex: 1 },
  hint: { paddingBottom: rpx(20), color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.small), textAlign: 'center' },
});
