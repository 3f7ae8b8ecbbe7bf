import { setIsAudioActiveAsync } from 'expo-audio';
import type * as phone from './audioMode';

// Browsers have no audio modes, and hidden pages continue to play.
document.addEventListener('visibilitychange', () => {
  void setIsAudioActiveAsync(document.visibilityState === 'visible');
});

export const setAudioMode: typeof phone.setAudioMode = async () => {};
export const prepareAudioPlayback: typeof phone.prepareAudioPlayback = async () => {};
