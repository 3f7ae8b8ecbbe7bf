import type { AudioPlayer } from 'expo-audio';

export function unloadSound(sound: AudioPlayer) {
  try {
    sound.pause();
    sound.remove();
    sound.release();
  } catch {
    // A sound that is already gone is as good as stopped.
  }
}

/**
 * The one sound that the app plays. Loading takes time, so each load holds a token; a later play or stop takes it
 * away, and a sound that arrives without it must not start.
 */
class SoundHolder {
  currentSound?: AudioPlayer;
  currentSoundId?: string;
  currentLoadingId?: string;

  setLoadingSound(token: string) {
    this.currentLoadingId = token;
  }

  isValidSound(token: string) {
    return this.currentLoadingId === token;
  }

  setCurrentSound(sound?: AudioPlayer, token?: string) {
    if (this.currentSound) unloadSound(this.currentSound);
    this.currentSound = sound;
    this.currentSoundId = token;
    this.currentLoadingId = undefined;
  }

  stopCurrentSound() {
    this.setCurrentSound();
  }
}

export const AudioManager = new SoundHolder();
