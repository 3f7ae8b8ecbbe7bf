import { useVideoPlayer, type VideoPlayer, type VideoPlayerStatus } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { usePauseWhenCovered } from './usePauseWhenCovered';
import { createVideoSource, getBufferOptions, type PlainVideoSource } from './videoSource';
import { watchVideoLoad } from './watchVideoLoad';

const MAX_RETRIES = 2;

/** `loadStatus` stays `ready` while the video buffers. */
function usePlayback(player: VideoPlayer, source: PlainVideoSource, onError: () => void, onEnd: () => void) {
  const [loadStatus, setLoadStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [status, setStatus] = useState<VideoPlayerStatus>(player.status);
  const [isPlaying, setPlaying] = useState(player.playing);
  const handleFailure = useEffectEvent(() => {
    setLoadStatus('failed');
    onError();
  });
  const handleEnd = useEffectEvent(onEnd);

  useEffect(() => {
    const stopWatching = watchVideoLoad(player, source, {
      maxRetries: MAX_RETRIES,
      onReady: () => setLoadStatus('ready'),
      onFailure: () => handleFailure(),
    });
    const subscriptions = [
      player.addListener('statusChange', (event) => setStatus(event.status)),
      player.addListener('playingChange', (event) => setPlaying(event.isPlaying)),
      player.addListener('playToEnd', () => handleEnd()),
    ];
    return () => {
      stopWatching();
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, source]);

  return { status, loadStatus, isPlaying };
}

type InlineVideoOptions = { uri: string; autoPlay: boolean; onError?: () => void; onEnd: () => void };

/** Plays a video once. The next press plays it again. */
export function useInlineVideo({ uri, autoPlay, onError, onEnd }: InlineVideoOptions) {
  const [source] = useState(() => createVideoSource(uri));
  const player = useVideoPlayer(source, (newPlayer) => {
    newPlayer.bufferOptions = getBufferOptions(source.uri);
  });
  const [hasEnded, setEnded] = useState(false);
  const [isPlayRequested, setPlayRequested] = useState(false);
  const { status, loadStatus, isPlaying } = usePlayback(
    player,
    source,
    () => onError?.(),
    () => {
      setEnded(true);
      onEnd();
    },
  );
  const isLoaded = loadStatus === 'ready';
  usePauseWhenCovered(player);

  useEffect(() => {
    if (isLoaded && (autoPlay || isPlayRequested)) player.play();
  }, [isLoaded, autoPlay, isPlayRequested, player]);

  const togglePlayback = () => {
    if (hasEnded) {
      setEnded(false);
      player.replay();
    } else if (isPlaying) player.pause();
    else if (isLoaded) player.play();
    else setPlayRequested(true);
  };

  return {
    player,
    isPlaying,
    isLoading: status === 'loading' || (isPlayRequested && !isLoaded),
    isCoverVisible: !isLoaded && !isPlaying && !hasEnded,
    hasFailed: loadStatus === 'failed',
    togglePlayback,
  };
}
