import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { unloadSound } from '../components/audio/AudioManager';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { loadSound } from '../components/audio/loadSound';
import { useIsPageFocused } from '../core/navigation/navigationStack';
import { toMs, videoDurationMsToTime } from '../core/texts/time';
import { showToast } from '../core/toast';

/** Only whole seconds that have passed count. */
const formatMs = (ms: number) => videoDurationMsToTime(Math.floor(ms / 1000) * 1000);

/**
 * Plays one recording or picked file at a time. It ends with its page, and when another page covers that one.
 * Positions and lengths are milliseconds.
 */
export function useVoicePlayer() {
  const [playback, setPlayback] = useState({ isPlaying: false, position: 0, duration: 0 });
  /** What was asked for last, with its sound once that is loaded. */
  const current = useRef<{ sound?: AudioPlayer }>(null);

  async function stop() {
    if (current.current?.sound) unloadSound(current.current.sound);
    current.current = null;
    setPlayback(({ duration }) => ({ isPlaying: false, position: 0, duration }));
  }

  function fail(message: string) {
    void stop();
    showToast(message);
  }

  function follow({ isLoaded, error, didJustFinish, playing, isBuffering, currentTime, duration }: AudioStatus) {
    if (error) return fail('播放失败，请重试');
    if (didJustFinish) return void stop();
    if (!isLoaded) return;
    setPlayback((known) => ({
      isPlaying: playing || isBuffering,
      position: playing ? toMs(currentTime) : known.position,
      duration: toMs(duration) || known.duration,
    }));
  }

  async function play(uri: string) {
    requestAudioFocus(stop);
    const own: { sound?: AudioPlayer } = {};
    current.current = own;
    try {
      const sound = await loadSound(uri);
      // Another play or a stop came in meanwhile.
      if (current.current !== own) return unloadSound(sound);
      own.sound = sound;
      sound.addListener('playbackStatusUpdate', (status) => {
        if (current.current === own) follow(status);
      });
      sound.play();
      // A phone call keeps the sound to itself.
      if (!sound.playing && !sound.isBuffering) return fail('播放未启动，请重试');
      setPlayback({ isPlaying: true, position: 0, duration: toMs(sound.duration) });
    } catch (error) {
      console.warn('The voice did not play', error);
      if (current.current === own) fail('播放失败，请重试');
    }
  }

  const isFocused = useIsPageFocused();
  const stopLatest = useEffectEvent(stop);
  useEffect(() => {
    if (isFocused) return () => void stopLatest();
  }, [isFocused]);

  return {
    ...playback,
    formattedPosition: formatMs(playback.position),
    formattedDuration: formatMs(playback.duration),
    play,
    stop,
  };
}
