import { useVideoPlayer, type VideoPlayer, type VideoPlayerStatus } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { usePauseWhenCovered } from './usePauseWhenCovered';
import { createVideoSource, type PlainVideoSource } from './videoSource';
import { watchVideoLoad } from './watchVideoLoad';

const MAX_RETRIES = 2;

/** What becomes of the video. Once ready it stays so, also while it buffers. */
function usePlayback(player: VideoPlayer, source: PlainVideoSource, onError: () => void, onEnd: () => void) {
  const [load, setLoad] = useState<'running' | 'ready' | 'failed'>('running');
  const [status, setStatus] = useState<VideoPlayerStatus>(player.status);
  const [isPlaying, setPlaying] = useState(player.playing);
  const fail = useEffectEvent(() => {
    setLoad('failed');
    onError();
  });
  const ended = useEffectEvent(onEnd);

  useEffect(() => {
    const stopWatching = watchVideoLoad(player, source, {
      maxRetries: MAX_RETRIES,
      onReady: () => setLoad('ready'),
      onFailure: () => fail(),
    });
    const subscriptions = [
      player.addListener('statusChange', (event) => setStatus(event.status)),
      player.addListener('playingChange', (event) => setPlaying(event.isPlaying)),
      player.addListener('playToEnd', () => ended()),
    ];
    return () => {
      stopWatching();
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, source]);

  return { status, load, isPlaying };
}

type InlineVideoOptions = { uri: string; autoPlay: boolean; onError?: () => void; onEnd: () => void };

/** A video that plays once and then waits to be played again. */
export function useInlineVideo({ uri, autoPlay, onError, onEnd }: InlineVideoOptions) {
  const [source] = useState(() => createVideoSource(uri));
  const player = useVideoPlayer(source);
  const [hasEnded, setEnded] = useState(false);
  const [isPlayRequested, setPlayRequested] = useState(false);
  const { status, load, isPlaying } = usePlayback(
    player,
    source,
    () => onError?.(),
    () => {
      setEnded(true);
      onEnd();
    },
  );
  const isLoaded = load === 'ready';
  usePauseWhenCovered(player);

  useEffect(() => {
    if (isLoaded && (autoPlay || isPlayRequested)) player.play();
  }, [isLoaded, autoPlay, isPlayRequested, player]);

  const press = () => {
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
    isCovered: !isLoaded && !isPlaying && !hasEnded,
    hasFailed: load === 'failed',
    press,
  };
}
