import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { AudioManager, unloadSound } from './AudioManager';
import { requestAudioFocus } from './audioFocus';
import { loadSound } from './loadSound';
import { startSound } from './startSound';

/** The state of a sound, for the pages that play it. */
export const AudioPlayStatus = { Default: 'default', Playing: 'playing', Ended: 'ended', Error: 'error' } as const;
export type AudioPlayStatus = (typeof AudioPlayStatus)[keyof typeof AudioPlayStatus];

export const AudioPlayErrorType = {
  LoadError: { code: 'LoadError', message: '视频加载失败' },
  PlayError: { code: 'PlayError', message: '视频播放失败' },
} as const;
type AudioPlayError = (typeof AudioPlayErrorType)[keyof typeof AudioPlayErrorType];

type PlayAudioOptions = {
  uri: string;
  /** Called before the sound starts. */
  onCreated?: (sound: AudioPlayer) => void;
  onPlay?: (sound: AudioPlayer) => void;
  onPlaying?: (sound: AudioPlayer, status: AudioStatus) => void;
  /** Not called for a sound that is stopped. */
  onEnd?: (sound: AudioPlayer) => void;
  onError?: (error: AudioPlayError) => void;
};

const stopCurrentSound = () => AudioManager.stopCurrentSound();

const createToken = () => Math.random().toString(36).slice(2);

// The duration is 0 until it is known.
const hasEnded = ({ didJustFinish, duration, currentTime }: AudioStatus) =>
  didJustFinish || (duration > 0 && currentTime >= duration);

/**
 * Plays a sound, and stops the current one of the app. Resolves to undefined if the sound can't be loaded, or if it is
 * stopped or replaced before it starts.
 */
export async function playAudio({ uri, onCreated, onPlay, onPlaying, onEnd, onError }: PlayAudioOptions) {
  const token = createToken();
  requestAudioFocus(stopCurrentSound);
  AudioManager.setLoadingSound(token);

  const sound = await loadSound(uri).catch(() => undefined);
  if (!AudioManager.isValidSound(token)) {
    if (sound) unloadSound(sound);
    return undefined;
  }
  if (!sound) {
    onError?.(AudioPlayErrorType.LoadError);
    return undefined;
  }

  AudioManager.setCurrentSound(sound, token);
  const isCurrent = () => AudioManager.currentSoundId === token;
  sound.addListener('playbackStatusUpdate', (status) => {
    // Events can arrive after the sound was stopped, and the end can be reported twice.
    if (!isCurrent()) return;
    if (status.error) onError?.(AudioPlayErrorType.PlayError);
    if (!status.isLoaded || status.error) return;
    onPlaying?.(sound, status);
    if (!hasEnded(status)) return;
    AudioManager.stopCurrentSound();
    onEnd?.(sound);
  });

  try {
    onCreated?.(sound);
    if (!isCurrent()) return undefined;
    startSound(sound, isCurrent, () => {
      AudioManager.stopCurrentSound();
      onError?.(AudioPlayErrorType.PlayError);
    });
    onPlay?.(sound);
  } catch {
    onError?.(AudioPlayErrorType.PlayError);
  }
  return sound;
}

/** Stops the app's current sound, also while it loads. */
export async function stopAudio(_sound?: unknown, onStopped?: () => void) {
  AudioManager.stopCurrentSound();
  onStopped?.();
}
