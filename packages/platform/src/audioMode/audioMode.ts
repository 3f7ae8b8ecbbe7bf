import { setAudioModeAsync } from 'expo-audio';

let isSet = false;

/** Audio plays even if the phone is muted, pauses other apps, and stops when the app goes to the background. */
export function setAudioMode({ allowsRecording }: { allowsRecording: boolean }) {
  isSet = true;
  return setAudioModeAsync({
    allowsRecording,
    playsInSilentMode: true,
    shouldPlayInBackground: false,
    interruptionMode: 'doNotMix',
  });
}

/** Call it before loading audio. Sets the mode only once, as setting it again would stop a recording on an iPhone. */
export async function prepareAudioPlayback() {
  if (!isSet) await setAudioMode({ allowsRecording: false });
}
