import type { Ref } from 'react';
import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '../components/sheets/BottomSheet';
import type { SheetHandle } from '../core/config.types';
import { lazyPage } from '../core/navigation/lazyPage';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { MediaKind } from './mediaKinds';
import { VideoThumbnailImage } from './VideoThumbnailImage';

// Loaded when they are needed, as the players are large and most previews show an image.
const VideoPlayer = lazyPage(async () => (await import('../components/video/VideoPlayer')).VideoPlayer);
const AudioPlayer = lazyPage(async () => (await import('./AudioPlayer')).AudioPlayer);

type MediaPreviewBottomSheetProps = {
  previewUri?: string;
  previewType?: MediaKind;
  previewBottomSheetRef: Ref<SheetHandle>;
  onHide?: () => void;
};

export const MediaPreviewBottomSheet = ({
  previewUri,
  previewType = 'image',
  previewBottomSheetRef,
  onHide,
}: MediaPreviewBottomSheetProps) => (
  <BottomSheet
    ref={previewBottomSheetRef}
    fullScreen
    backgroundStyle={styles.sheet}
    contentContainerStyle={styles.sheet}
    onHide={onHide}
  >
    <View style={styles.content}>
      <Suspense>{previewUri ? <Preview uri={previewUri} type={previewType} /> : null}</Suspense>
    </View>
  </BottomSheet>
);

function Preview({ uri, type }: { uri: string; type: MediaKind }) {
  if (type === 'video') return <VideoPlayer uri={uri} style={styles.media} />;
  if (type === 'audio') {
    return (
      <View style={styles.audio}>
        <AudioPlayer audioUrl={uri} />
      </View>
    );
  }
  return <VideoThumbnailImage uri={uri} style={styles.media} />;
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: COLORS.black },
  content: { flex: 1, justifyContent: 'center' },
  media: { flex: 1 },
  audio: { paddingHorizontal: rpx(48) },
});
