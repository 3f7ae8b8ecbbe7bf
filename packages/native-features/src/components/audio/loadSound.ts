import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { toPlayableAddress } from '../../core/localVideoUri';
import { unloadSound } from './AudioManager';

let isModeSet = false;

/** A preview is heard on a silenced phone, alone, and only while the app is in front. */
function setAudioMode() {
  if (isModeSet) return;
  isModeSet = true;
  setAudioModeAsync({ playsInSilentMode: true, shouldPlayInBackground: false, interruptionMode: 'doNotMix' }).catch(
    (error) => console.warn('The audio mode was not set', error),
  );
}

/** Resolves once the sound can play; it does not start it. */
export async function loadSound(uri: string): Promise<AudioPlayer> {
  // iOS never answers for an address that it can't read.
  if (!uri) throw new Error('A sound without an address');
  setAudioMode();
  const sound = createAudioPlayer({ uri: toPlayableAddress(uri) });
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
