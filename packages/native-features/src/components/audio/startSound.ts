import type { AudioPlayer } from 'expo-audio';

/** An iPhone activates the sound only after `play` has returned. */
const CHECK_DELAY_MS = 500;

/**
 * Starts a loaded sound. Calls `onSilent` if it doesn't play, for example during a phone call. `isCurrent` returns false
 * once the sound has been stopped, as an unloaded sound can't be checked.
 */
export function startSound(sound: AudioPlayer, isCurrent: () => boolean, onSilent: () => void) {
  sound.play();
  setTimeout(() => {
    if (isCurrent() && !sound.playing && !sound.isBuffering) onSilent();
  }, CHECK_DELAY_MS);
}
