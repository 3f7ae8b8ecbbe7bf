import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';

type VideoLength =
  | { status: 'reading' }
  | { status: 'ready'; seconds: number }
  /** `message` is for the user. */
  | { status: 'failed'; message: string };

const LOAD_FAILED: VideoLength = { status: 'failed', message: '视频加载失败，点击重试' };

const toLength = (seconds: number): VideoLength =>
  Number.isFinite(seconds) && seconds > 0
    ? { status: 'ready', seconds }
    : { status: 'failed', message: '无法读取视频时长，点击重试' };

/** How long the video of a player is. It is told once, whatever the player reports later. */
export function useVideoLength(player: VideoPlayer, onReady: (seconds: number) => void) {
  const [length, setLength] = useState<VideoLength>({ status: 'reading' });
  const isReady = length.status === 'ready';
  const report = useEffectEvent(onReady);

  useEffect(() => {
    if (isReady) return;
    const readings = [
      player.addListener('sourceLoad', ({ duration }) => setLength(toLength(duration))),
      player.addListener('statusChange', ({ status }) => {
        if (status === 'readyToPlay') setLength(toLength(player.duration));
        if (status === 'error') setLength(LOAD_FAILED);
      }),
    ];
    if (player.status === 'readyToPlay') setLength(toLength(player.duration));
    return () => {
      for (const reading of readings) reading.remove();
    };
  }, [player, isReady]);

  const seconds = isReady ? length.seconds : 0;
  useEffect(() => {
    if (seconds > 0) report(seconds);
  }, [seconds]);

  return length;
}
