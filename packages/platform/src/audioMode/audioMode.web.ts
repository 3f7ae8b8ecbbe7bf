import { setIsAudioActiveAsync } from 'expo-audio';
import type * as phone from './audioMode';

// Browsers know no modes, and let a hidden page be heard.
document.addEventListener('visibilitychange', () => {
  void setIsAudioActiveAsync(document.visibilityState === 'visible');
});

export const setAudioMode: typeof phone.setAudioMode = async () => {};
export const prepareForSounds: typeof phone.prepareForSounds = async () => {};
