import type { AudioStatus, AudioPlayer as Sound } from 'expo-audio';
import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { unloadSound } from '../components/audio/AudioManager';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { loadSound } from '../components/audio/loadSound';
import { toMs } from '../core/texts/time';

/** A page that only flashes by, or a slider through many sounds, loads none. */
const LOAD_DELAY_MS = 500;

const SILENT = { position: 0, duration: 0, isPlaying: false };

/** Back to the start, and silent: some players go on by themselves once they leave their end. */
function rewind(sound: Sound) {
  sound.pause();
  return sound.seekTo(0).catch(() => {});
}

/** One sound that can be played, paused and sought in. Positions and lengths are milliseconds. */
export function useAudioPlayback(audioUrl: string) {
  const [playback, setPlayback] = useState(SILENT);
  const [failedUrl, setFailedUrl] = useState('');
  const hasFailed = audioUrl !== '' && failedUrl === audioUrl;
  const loaded = useRef<Sound>(null);
  const seek = useRef<{ wasPlaying: boolean; hasMoved: boolean }>(null);

  useEffect(() => {
    const follow = (sound: Sound, status: AudioStatus) => {
      if (loaded.current !== sound) return;
      if (status.error) return setFailedUrl(audioUrl);
      if (!status.isLoaded || seek.current) return;
      if (status.didJustFinish) void rewind(sound);
      setPlayback({
        position: status.didJustFinish ? 0 : toMs(status.currentTime),
        duration: toMs(status.duration),
        isPlaying: status.playing && !status.didJustFinish,
      });
    };
    let isWanted = true;
    const load = async () => {
      const sound = await loadSound(audioUrl);
      if (!isWanted) return unloadSound(sound);
      loaded.current = sound;
      sound.addListener('playbackStatusUpdate', (status) => follow(sound, status));
      setPlayback({ ...SILENT, duration: toMs(sound.duration) });
    };
    const timer = setTimeout(() => {
      if (audioUrl && !hasFailed) load().catch(() => isWanted && setFailedUrl(audioUrl));
    }, LOAD_DELAY_MS);

    return () => {
      isWanted = false;
      clearTimeout(timer);
      if (loaded.current) unloadSound(loaded.current);
      loaded.current = null;
      seek.current = null;
      setPlayback(SILENT);
    };
  }, [audioUrl, hasFailed]);

  // A page below another one makes no sound.
  useFocusEffect(useCallback(() => () => loaded.current?.pause(), []));

  const moveTo = (share: number) => setPlayback((current) => ({ ...current, position: share * current.duration }));

  return {
    ...playback,
    hasFailed,
    reload: () => setFailedUrl(''),
    playPause() {
      const sound = loaded.current;
      if (!sound) return;
      if (playback.isPlaying) {
        sound.pause();
      } else {
        requestAudioFocus(() => loaded.current?.pause());
        sound.play();
      }
      setPlayback({ ...playback, isPlaying: !playback.isPlaying });
    },
    beginSeek() {
      seek.current = { wasPlaying: playback.isPlaying, hasMoved: false };
      loaded.current?.pause();
      setPlayback({ ...playback, isPlaying: false });
    },
    seekTo(share: number) {
      if (seek.current) seek.current.hasMoved = true;
      moveTo(share);
    },
    async completeSeek(share: number) {
      const sound = loaded.current;
      const held = seek.current;
      // A finger that scrolls the page may start on the slider.
      if (!sound || !held || !(held.wasPlaying || held.hasMoved)) {
        seek.current = null;
        return;
      }
      moveTo(share);
      try {
        await sound.seekTo(share * sound.duration);
        // The next finger may be on the slider already.
        if (seek.current !== held) return;
        sound.play();
        setPlayback((current) => ({ ...current, isPlaying: true }));
      } catch (error) {
        console.warn('The sound could not seek', error);
      } finally {
        if (seek.current === held) seek.current = null;
      }
    },
  };
}
