import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { AudioManager, unloadSound } from './AudioManager';
import { requestAudioFocus } from './audioFocus';
import { loadSound } from './loadSound';

/** What a page remembers of its preview. */
export const AudioPlayStatus = { Default: 'default', Playing: 'playing', Ended: 'ended', Error: 'error' } as const;
export type AudioPlayStatus = (typeof AudioPlayStatus)[keyof typeof AudioPlayStatus];

export const AudioPlayErrorType = {
  LoadError: { code: 'LoadError', message: '视频加载失败' },
  PlayError: { code: 'PlayError', message: '视频播放失败' },
} as const;
type AudioPlayError = (typeof AudioPlayErrorType)[keyof typeof AudioPlayErrorType];

type PlayAudioOptions = {
  uri: string;
  /** The sound is loaded and about to start. */
  onCreated?: (sound: AudioPlayer) => void;
  onPlay?: (sound: AudioPlayer) => void;
  onPlaying?: (sound: AudioPlayer, status: AudioStatus) => void;
  /** It played to its end. A sound that is stopped does not end. */
  onEnd?: (sound: AudioPlayer) => void;
  onError?: (error: AudioPlayError) => void;
};

const stopCurrentSound = () => AudioManager.stopCurrentSound();

const makeToken = () => Math.random().toString(36).slice(2);

// The duration is 0 as long as it is unknown.
const hasEnded = ({ didJustFinish, duration, currentTime }: AudioStatus) =>
  didJustFinish || (duration > 0 && currentTime >= duration);

/**
 * Plays a sound in place of the one that plays now, wherever that was started. Resolves to nothing when the sound
 * can't be loaded, or when another play or stop came in before it started.
 */
export async function playAudio({ uri, onCreated, onPlay, onPlaying, onEnd, onError }: PlayAudioOptions) {
  const token = makeToken();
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
    // Reports can arrive after the sound was stopped, and two of them can tell of the same end.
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
    sound.play();
    onPlay?.(sound);
  } catch {
    onError?.(AudioPlayErrorType.PlayError);
  }
  return sound;
}

/** Stops the app's sound, whichever it is, and one that is still loading. */
export async function stopAudio(_sound?: unknown, onStopped?: () => void) {
  AudioManager.stopCurrentSound();
  onStopped?.();
}
