import type { AudioPlayer } from 'expo-audio';

export function unloadSound(sound: AudioPlayer) {
  try {
    sound.pause();
    sound.remove();
    sound.release();
  } catch {
    // The sound has already been released.
  }
}

/**
 * Holds the only sound that the app plays. Each load has a token, which a later play or stop invalidates, so that the
 * sound does not start once it has loaded.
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
