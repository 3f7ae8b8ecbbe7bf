import { setAudioModeAsync } from 'expo-audio';

let isChosen = false;

/** Sounds are heard on a silenced phone, alone, and only while the app is in front. */
export function setAudioMode({ allowsRecording }: { allowsRecording: boolean }) {
  isChosen = true;
  return setAudioModeAsync({
    allowsRecording,
    playsInSilentMode: true,
    shouldPlayInBackground: false,
    interruptionMode: 'doNotMix',
  });
}

/** Before a sound loads. Once is enough, and an iPhone would end a recording that runs. */
export async function prepareForSounds() {
  if (!isChosen) await setAudioMode({ allowsRecording: false });
}
