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
import { PageAction } from '../PageAction';
import type { PipSegment } from '../storyboard';
import { useStoryboard } from '../useStoryboard';
import { useVideoGenStore } from '../useVideoGenStore';
import { SegmentCard } from './SegmentCard';

/** 画中画分镜预览: each scene of the copy, with a video of the user's own to cover the presenter. */
export function PipSegmentsScreen() {
  const { status, segments, error, retry } = useStoryboard();
  const [hasOpenedReady] = useState(status === 'ready');
  useEffect(() => {
    if (hasOpenedReady) return;
    showToast('请先生成分镜');
    goBackOrHome();
  }, [hasOpenedReady]);

  return (
    <Page header={<Header title="画中画分镜预览" titleStyle={styles.title} right={SAVE} />}>
      {/* After an expired login the scenes load anew. */}
      {status === 'running' ? <LoadingIndicator style={styles.loading} /> : null}
      {status === 'failed' ? <LoadFailed error={error} onRetry={retry} /> : null}
      {status === 'ready' ? <Segments segments={segments} /> : null}
    </Page>
  );
}

/** Every change counts at once, so there is nothing left to do. */
const SAVE = <PageAction text="保存" onPress={goBackOrHome} />;

function Segments({ segments }: { segments: readonly PipSegment[] }) {
  const { setSegmentVideo } = useVideoGenStore.getState();
  const [picksFor, setPicksFor] = useState<PipSegment>();
  const [played, setPlayed] = useState('');
  const [removesFrom, setRemovesFrom] = useState<PipSegment>();
  const removal = useRef<SheetHandle>(null);

  return (
    <>
      <FlashList
        data={segments}
        keyExtractor={({ index }) => String(index)}
        renderItem={({ item: segment }) => (
          <SegmentCard
            segment={segment}
            onAdd={() => setPicksFor(segment)}
            onPlay={setPlayed}
            onRemove={() => {
              setRemovesFrom(segment);
              removal.current?.show();
            }}
          />
        )}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.segments}
      />
      <ImageOrAudioRollModal
        mode="single"
        fileType="video"
        showImageRoll={picksFor !== undefined}
        setShowImageRoll={() => setPicksFor(undefined)}
        onImageSelected={(video) => picksFor && setSegmentVideo(picksFor, video)}
      />
      <FullScreenVideo uri={played} visible={played !== ''} onClose={() => setPlayed('')} />
      <QuestionDialog
        ref={removal}
        title="确认删除"
        text="确定要删除这个视频片段吗？删除后无法恢复。"
        confirmText="删除"
        onConfirm={() => removesFrom && setSegmentVideo(removesFrom, null)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  loading: { alignSelf: 'center', width: rpx(120), height: rpx(120), marginTop: 'auto', marginBottom: 'auto' },
  segments: { paddingHorizontal: rpx(30), paddingTop: rpx(20), paddingBottom: rpx(36) },
  // At its usual margins a narrow phone would cut it.
  title: { marginHorizontal: rpx(110) },
});
