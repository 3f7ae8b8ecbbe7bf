import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import type { PlainVideoSource } from '../../components/video/videoSource';
import { watchVideoLoad } from '../../components/video/watchVideoLoad';

type VideoDuration =
  | { status: 'loading' }
  | { status: 'ready'; seconds: number }
  /** `message` is for the user. */
  | { status: 'failed'; message: string };

const MAX_RETRIES = 1;
const LOAD_FAILED: VideoDuration = { status: 'failed', message: '视频加载失败，点击重试' };

const toDuration = (seconds: number): VideoDuration =>
  Number.isFinite(seconds) && seconds > 0
    ? { status: 'ready', seconds }
    : { status: 'failed', message: '无法读取视频时长，点击重试' };

/** Reads the duration of a player's video. Calls `onReady` only once. */
export function useVideoDuration(
  player: VideoPlayer,
  source: PlainVideoSource,
  onReady: (durationSeconds: number) => void,
) {
  const [videoDuration, setVideoDuration] = useState<VideoDuration>({ status: 'loading' });
  const isReady = videoDuration.status === 'ready';
  const report = useEffectEvent(onReady);

  useEffect(() => {
    if (isReady) return;
    const subscription = player.addListener('sourceLoad', ({ duration }) => setVideoDuration(toDuration(duration)));
    const stopWatching = watchVideoLoad(player, source, {
      maxRetries: MAX_RETRIES,
      onReady: () => setVideoDuration(toDuration(player.duration)),
      onFailure: () => setVideoDuration(LOAD_FAILED),
    });
    if (player.status === 'readyToPlay') setVideoDuration(toDuration(player.duration));
    return () => {
      subscription.remove();
      stopWatching();
    };
  }, [player, source, isReady]);

  const seconds = isReady ? videoDuration.seconds : 0;
  useEffect(() => {
    if (seconds > 0) report(seconds);
  }, [seconds]);

  return videoDuration;
}
