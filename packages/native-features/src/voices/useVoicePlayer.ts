import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { unloadSound } from '../components/audio/AudioManager';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { loadSound } from '../components/audio/loadSound';
import { startSound } from '../components/audio/startSound';
import { useIsPageFocused } from '../core/navigation/navigationStack';
import { toMs, videoDurationMsToTime } from '../core/texts/time';
import { showToast } from '../core/toast';

/** Rounds down to whole seconds. */
const formatMs = (ms: number) => videoDurationMsToTime(Math.floor(ms / 1000) * 1000);

type Playback = { player?: AudioPlayer };

/**
 * Plays one audio file at a time, and stops when the page closes or another page covers it. Positions and durations are
 * in milliseconds.
 */
export function useVoicePlayer() {
  const [state, setState] = useState({ isPlaying: false, position: 0, duration: 0 });
  /** The latest call of `play`, with its player once that has loaded. */
  const activePlayback = useRef<Playback>(null);

  async function stop() {
    if (activePlayback.current?.player) unloadSound(activePlayback.current.player);
    activePlayback.current = null;
    setState(({ duration }) => ({ isPlaying: false, position: 0, duration }));
  }

  function fail(message: string) {
    void stop();
    showToast(message);
  }

  function handleStatus({ isLoaded, error, didJustFinish, playing, isBuffering, currentTime, duration }: AudioStatus) {
    if (error) return fail('播放失败，请重试');
    if (didJustFinish) return void stop();
    if (!isLoaded) return;
    setState((previous) => ({
      isPlaying: playing || isBuffering,
      position: playing ? toMs(currentTime) : previous.position,
      duration: toMs(duration) || previous.duration,
    }));
  }

  async function play(uri: string) {
    requestAudioFocus(stop);
    const playback: Playback = {};
    activePlayback.current = playback;
    const isCurrent = () => activePlayback.current === playback;
    try {
      const player = await loadSound(uri);
      // Stopped or replaced while loading.
      if (!isCurrent()) return unloadSound(player);
      playback.player = player;
      player.addListener('playbackStatusUpdate', (status) => {
        if (isCurrent()) handleStatus(status);
      });
      startSound(player, isCurrent, () => fail('播放未启动，请重试'));
      setState({ isPlaying: true, position: 0, duration: toMs(player.duration) });
    } catch (error) {
      console.warn('The audio file did not play', error);
      if (isCurrent()) fail('播放失败，请重试');
    }
  }

  const isFocused = useIsPageFocused();
  const stopLatest = useEffectEvent(stop);
  useEffect(() => {
    if (isFocused) return () => void stopLatest();
  }, [isFocused]);

  return {
    ...state,
    formattedPosition: formatMs(state.position),
    formattedDuration: formatMs(state.duration),
    play,
    stop,
  };
}
