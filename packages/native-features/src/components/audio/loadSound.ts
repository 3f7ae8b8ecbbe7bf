import { type AudioPlayer, createAudioPlayer } from 'expo-audio';
import { prepareForSounds } from 'platform/src/audioMode/audioMode';
import { toPlayableUri } from '../../core/utils/localVideoUri';
import { unloadSound } from './AudioManager';

/** Resolves once the sound can play; it does not start it. */
export async function loadSound(uri: string): Promise<AudioPlayer> {
  // iOS never answers for an address that it can't read.
  if (!uri) throw new Error('A sound without an address');
  prepareForSounds().catch((error) => console.warn('The audio mode was not set', error));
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
