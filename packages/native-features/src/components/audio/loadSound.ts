import { type AudioPlayer, createAudioPlayer } from 'expo-audio';
import { prepareAudioPlayback } from 'platform/src/audioMode/audioMode';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { unloadSound } from './AudioManager';

/** Resolves when the sound is ready to play. */
export async function loadSound(uri: string): Promise<AudioPlayer> {
  // On iOS, a player without a valid URI never reports a status.
  if (!uri) throw new Error('The sound has no URI');
  prepareAudioPlayback().catch((error) => console.warn('Could not set the audio mode', error));
  const sound = createAudioPlayer({ uri: toPlayableUri(uri) });
  return new Promise((resolve, reject) => {
    const subscription = sound.addListener('playbackStatusUpdate', ({ isLoaded, error }) => {
      if (!isLoaded && !error) return;
      subscription.remove();
      if (!error) return resolve(sound);
      unloadSound(sound);
      reject(new Error(error));
    });
  });
}
