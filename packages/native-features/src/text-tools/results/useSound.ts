import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { unloadSound } from '../../components/audio/AudioManager';
import { loadSound } from '../../components/audio/loadSound';
import { takeSoundTurn } from '../../components/audio/soundTurn';
import { useIsPageFocused } from '../../components/sheets/pageContexts';
import { toMs } from '../../core/time';

const AT_START = { isPlaying: false, position: 0, duration: 0 };

/**
 * One sound that waits to be played, from any place in it. It pauses when its page is left or covered. Positions and
 * lengths are milliseconds.
 */
export function useSound(uri: string) {
  const sound = useRef<AudioPlayer>(null);
  const [hasFailed, setFailed] = useState(false);
  const [playback, setPlayback] = useState(AT_START);
  /** The place that the finger is at while it looks for one. */
  const [sought, setSought] = useState<number>();

  function follow({ error, didJustFinish, playing, isBuffering, ...status }: AudioStatus) {
    if (error) return setFailed(true);
    const duration = toMs(status.duration);
    if (!didJustFinish)
      return setPlayback((known) => ({
        isPlaying: playing || (known.isPlaying && isBuffering),
        position: toMs(status.currentTime),
        duration,
      }));
    // Android would play on after the step back.
    sound.current?.pause();
    void sound.current?.seekTo(0);
    setPlayback({ ...AT_START, duration });
  }

  const followLatest = useEffectEvent(follow);
  useEffect(() => {
    if (!uri || hasFailed) return;
    let isWanted = true;
    loadSound(uri).then(
      (loaded) => {
        if (!isWanted) return unloadSound(loaded);
        sound.current = loaded;
        loaded.addListener('playbackStatusUpdate', (status) => isWanted && followLatest(status));
        setPlayback({ ...AT_START, duration: toMs(loaded.duration) });
      },
      () => isWanted && setFailed(true),
    );
    return () => {
      isWanted = false;
      if (sound.current) unloadSound(sound.current);
      sound.current = null;
    };
  }, [uri, hasFailed]);

  function pause() {
    sound.current?.pause();
    setPlayback((known) => ({ ...known, isPlaying: false }));
  }
  function play() {
    if (!sound.current) return;
    takeSoundTurn(pause);
    sound.current.play();
    setPlayback((known) => ({ ...known, isPlaying: true }));
  }

  const isFocused = useIsPageFocused();
  const pauseLatest = useEffectEvent(pause);
  useEffect(() => {
    if (!isFocused) pauseLatest();
  }, [isFocused]);

  return {
    ...playback,
    position: sought ?? playback.position,
    hasFailed,
    reload: () => setFailed(false),
    togglePlay: playback.isPlaying ? pause : play,
    beginSeek() {
      pause();
      setSought(playback.position);
    },
    moveSeek: setSought,
    /** Plays on from there. */
    async completeSeek(position: number) {
      try {
        await sound.current?.seekTo(position / 1000);
        setPlayback((known) => ({ ...known, position }));
        play();
      } catch (error) {
        console.warn('The sound did not go there', error);
      }
      setSought(undefined);
    },
  };
}
