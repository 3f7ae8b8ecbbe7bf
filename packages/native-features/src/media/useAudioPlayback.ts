import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { useFocusEffect } from 'expo-router';
import { useStableUrl } from 'platform/src/picture/useStableUrl';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { unloadSound } from '../components/audio/AudioManager';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { loadSound } from '../components/audio/loadSound';
import { toMs } from '../core/texts/time';

/** Avoids loading an audio file that the user skips at once. */
const LOAD_DELAY_MS = 500;

const STOPPED = { position: 0, duration: 0, isPlaying: false };

/** Pauses first, as some players would continue after seeking away from the end. */
function rewind(player: AudioPlayer) {
  player.pause();
  return player.seekTo(0).catch(() => {});
}

/** `position` and `duration` are milliseconds. A `sliderValue` is from 0 to 1. */
export function useAudioPlayback(audioUrl: string) {
  const [playback, setPlayback] = useState(STOPPED);
  const [failedUrl, setFailedUrl] = useState('');
  const { url, handleError } = useStableUrl(audioUrl, () => setFailedUrl(audioUrl));
  const onError = useEffectEvent(handleError);
  const hasFailed = url !== '' && failedUrl === url;
  const currentPlayer = useRef<AudioPlayer>(null);
  const currentSeek = useRef<{ wasPlaying: boolean; hasMoved: boolean }>(null);

  useEffect(() => {
    const handleStatus = (player: AudioPlayer, status: AudioStatus) => {
      if (currentPlayer.current !== player) return;
      if (status.error) return onError();
      if (!status.isLoaded || currentSeek.current) return;
      if (status.didJustFinish) void rewind(player);
      setPlayback({
        position: status.didJustFinish ? 0 : toMs(status.currentTime),
        duration: toMs(status.duration),
        isPlaying: status.playing && !status.didJustFinish,
      });
    };
    let isCurrent = true;
    const load = async () => {
      const player = await loadSound(url);
      if (!isCurrent) return unloadSound(player);
      currentPlayer.current = player;
      player.addListener('playbackStatusUpdate', (status) => handleStatus(player, status));
      setPlayback({ ...STOPPED, duration: toMs(player.duration) });
    };
    const timer = setTimeout(() => {
      if (url && !hasFailed) load().catch(() => isCurrent && onError());
    }, LOAD_DELAY_MS);

    return () => {
      isCurrent = false;
      clearTimeout(timer);
      if (currentPlayer.current) unloadSound(currentPlayer.current);
      currentPlayer.current = null;
      currentSeek.current = null;
      setPlayback(STOPPED);
    };
  }, [url, hasFailed]);

  // Pauses when another page opens.
  useFocusEffect(useCallback(() => () => currentPlayer.current?.pause(), []));

  const showPosition = (sliderValue: number) =>
    setPlayback((current) => ({ ...current, position: sliderValue * current.duration }));

  return {
    ...playback,
    hasFailed,
    reload: () => setFailedUrl(''),
    playPause() {
      const player = currentPlayer.current;
      if (!player) return;
      if (playback.isPlaying) {
        player.pause();
      } else {
        requestAudioFocus(() => currentPlayer.current?.pause());
        player.play();
      }
      setPlayback({ ...playback, isPlaying: !playback.isPlaying });
    },
    beginSeek() {
      currentSeek.current = { wasPlaying: playback.isPlaying, hasMoved: false };
      currentPlayer.current?.pause();
      setPlayback({ ...playback, isPlaying: false });
    },
    seekTo(sliderValue: number) {
      if (currentSeek.current) currentSeek.current.hasMoved = true;
      showPosition(sliderValue);
    },
    async completeSeek(sliderValue: number) {
      const player = currentPlayer.current;
      const seek = currentSeek.current;
      // The user only touched the slider, maybe to scroll the page.
      if (!player || !seek || !(seek.wasPlaying || seek.hasMoved)) {
        currentSeek.current = null;
        return;
      }
      showPosition(sliderValue);
      try {
        await player.seekTo(sliderValue * player.duration);
        // The user may be moving the slider again.
        if (currentSeek.current !== seek) return;
        player.play();
        setPlayback((current) => ({ ...current, isPlaying: true }));
      } catch (error) {
        console.warn('Could not seek in the audio', error);
      } finally {
        if (currentSeek.current === seek) currentSeek.current = null;
      }
    },
  };
}
