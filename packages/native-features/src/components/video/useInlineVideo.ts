import { useVideoPlayer, type VideoPlayer, type VideoPlayerStatus } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { toPlayableAddress } from '../../core/localVideoUri';
import { usePauseWhenCovered } from './usePauseWhenCovered';

/** What the player reports of itself. Once loaded it stays so, also while it buffers. */
function usePlayback(player: VideoPlayer, onError: () => void, onEnd: () => void) {
  const [status, setStatus] = useState<VideoPlayerStatus>(player.status);
  const [isLoaded, setLoaded] = useState(false);
  const [isPlaying, setPlaying] = useState(player.playing);
  const failed = useEffectEvent(onError);
  const ended = useEffectEvent(onEnd);

  useEffect(() => {
    const update = (next: VideoPlayerStatus) => {
      setStatus(next);
      if (next === 'readyToPlay') setLoaded(true);
      if (next === 'error') failed();
    };
    const subscriptions = [
      player.addListener('statusChange', (event) => update(event.status)),
      player.addListener('playingChange', (event) => setPlaying(event.isPlaying)),
      player.addListener('playToEnd', () => ended()),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player]);

  return { status, isLoaded, isPlaying };
}

type InlineVideoOptions = { uri: string; autoPlay: boolean; onError?: () => void; onEnd: () => void };

/** A video that plays once and then waits to be played again. */
export function useInlineVideo({ uri, autoPlay, onError, onEnd }: InlineVideoOptions) {
  const player = useVideoPlayer(toPlayableAddress(uri));
  const [hasEnded, setEnded] = useState(false);
  const [isPlayRequested, setPlayRequested] = useState(false);
  const { status, isLoaded, isPlaying } = usePlayback(
    player,
    () => onError?.(),
    () => {
      setEnded(true);
      onEnd();
    },
  );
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
    press,
  };
}
