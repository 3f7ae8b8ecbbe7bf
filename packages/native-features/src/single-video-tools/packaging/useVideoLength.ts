import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import type { PlainVideoSource } from '../../components/video/videoSource';
import { watchVideoLoad } from '../../components/video/watchVideoLoad';

type VideoLength =
  | { status: 'reading' }
  | { status: 'ready'; seconds: number }
  /** `message` is for the user. */
  | { status: 'failed'; message: string };

const MAX_RETRIES = 1;
const LOAD_FAILED: VideoLength = { status: 'failed', message: '视频加载失败，点击重试' };

const toLength = (seconds: number): VideoLength =>
  Number.isFinite(seconds) && seconds > 0
    ? { status: 'ready', seconds }
    : { status: 'failed', message: '无法读取视频时长，点击重试' };

/** How long the video of a player is. It is told once, whatever the player reports later. */
export function useVideoLength(player: VideoPlayer, source: PlainVideoSource, onReady: (seconds: number) => void) {
  const [length, setLength] = useState<VideoLength>({ status: 'reading' });
  const isReady = length.status === 'ready';
  const report = useEffectEvent(onReady);

  useEffect(() => {
    if (isReady) return;
    const reading = player.addListener('sourceLoad', ({ duration }) => setLength(toLength(duration)));
    const stopWatching = watchVideoLoad(player, source, {
      maxRetries: MAX_RETRIES,
      onReady: () => setLength(toLength(player.duration)),
      onFailure: () => setLength(LOAD_FAILED),
    });
    if (player.status === 'readyToPlay') setLength(toLength(player.duration));
    return () => {
      reading.remove();
      stopWatching();
    };
  }, [player, source, isReady]);

  const seconds = isReady ? length.seconds : 0;
  useEffect(() => {
    if (seconds > 0) report(seconds);
  }, [seconds]);

  return length;
}
