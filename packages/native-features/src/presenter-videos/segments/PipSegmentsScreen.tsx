import { FlashList } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { goBackOrHome, Header } from '../../components/Header';
import { LoadFailed } from '../../components/LoadFailed';
import { LoadingIndicator } from '../../components/loading/LoadingIndicator';
import { Page } from '../../components/Page';
import { QuestionDialog } from '../../components/sheets/QuestionDialog';
import { FullScreenVideo } from '../../components/video/FullScreenVideo';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { ImageOrAudioRollModal } from '../../media/ImageOrAudioRollModal';
import { HeaderButton } from '../HeaderButton';
import type { PipSegment } from '../storyboard';
import { useStoryboard } from '../useStoryboard';
import { useVideoGenStore } from '../useVideoGenStore';
import { SegmentCard } from './SegmentCard';

/** 画中画分镜预览: the user selects the videos that cover the digital human, one for each segment. */
export function PipSegmentsScreen() {
  const { status, segments, error, retry } = useStoryboard();
  const [wasReady] = useState(status === 'ready');
  useEffect(() => {
    if (wasReady) return;
    showToast('请先生成分镜');
    goBackOrHome();
  }, [wasReady]);

  return (
    <Page header={<Header title="画中画分镜预览" titleStyle={styles.title} right={SAVE_BUTTON} />}>
      {status === 'running' ? <LoadingIndicator style={styles.loading} /> : null}
      {status === 'failed' ? <LoadFailed error={error} onRetry={retry} /> : null}
      {status === 'ready' ? <Segments segments={segments} /> : null}
    </Page>
  );
}

/** Only closes the page, as each change is saved at once. */
const SAVE_BUTTON = <HeaderButton text="保存" onPress={goBackOrHome} />;

function Segments({ segments }: { segments: readonly PipSegment[] }) {
  const { setSegmentVideo } = useVideoGenStore.getState();
  const [pickingFor, setPickingFor] = useState<PipSegment>();
  const [playingUri, setPlayingUri] = useState('');
  const [removingFrom, setRemovingFrom] = useState<PipSegment>();
  const removeDialog = useRef<SheetHandle>(null);

  return (
    <>
      <FlashList
        data={segments}
        keyExtractor={({ index }) => String(index)}
        renderItem={({ item: segment }) => (
          <SegmentCard
            segment={segment}
            onAdd={() => setPickingFor(segment)}
            onPlay={setPlayingUri}
            onRemove={() => {
              setRemovingFrom(segment);
              removeDialog.current?.show();
            }}
          />
        )}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.segments}
      />
      <ImageOrAudioRollModal
        mode="single"
        fileType="video"
        showImageRoll={pickingFor !== undefined}
        setShowImageRoll={() => setPickingFor(undefined)}
        onImageSelected={(video) => pickingFor && setSegmentVideo(pickingFor, video)}
      />
      <FullScreenVideo uri={playingUri} visible={playingUri !== ''} onClose={() => setPlayingUri('')} />
      <QuestionDialog
        ref={removeDialog}
        title="确认删除"
        text="确定要删除这个视频片段吗？删除后无法恢复。"
        confirmText="删除"
        onConfirm={() => removingFrom && setSegmentVideo(removingFrom, null)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  loading: { alignSelf: 'center', width: rpx(120), height: rpx(120), marginTop: 'auto', marginBottom: 'auto' },
  segments: { paddingHorizontal: rpx(30), paddingTop: rpx(20), paddingBottom: rpx(36) },
  // With the default margins the title would be cut off on narrow phones.
  title: { marginHorizontal: rpx(110) },
});
