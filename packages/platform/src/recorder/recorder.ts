import {
  AudioModule,
  AudioQuality,
  IOSOutputFormat,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import type { Recorder } from './recorder.types';

export type { Recorder, Recording } from './recorder.types';

const QUALITY = { sampleRate: 44_100, numberOfChannels: 2, bitRate: 128_000 };

/** Flat, as the systems' own halves take them; only the package's hook would flatten them. */
const recordingOptions = () =>
  Platform.OS === 'ios'
    ? {
        ...QUALITY,
        extension: '.wav',
        outputFormat: IOSOutputFormat.LINEARPCM,
        audioQuality: AudioQuality.HIGH,
        linearPCMBitDepth: 16,
        linearPCMIsBigEndian: false,
        linearPCMIsFloat: false,
      }
    : { ...QUALITY, extension: '.m4a', outputFormat: 'mpeg4', audioEncoder: 'aac' };

const setRecordingMode = (allowsRecording: boolean) =>
  setAudioModeAsync({
    allowsRecording,
    playsInSilentMode: true,
    shouldPlayInBackground: false,
    interruptionMode: 'doNotMix',
  });

async function startRecording() {
  const recording = new AudioModule.AudioRecorder(recordingOptions());
  await recording.prepareToRecordAsync();
  recording.record();
  return recording;
}

export const recorder: Recorder = {
  requestAccess: async () => (await requestRecordingPermissionsAsync()).granted,
  async start() {
    await setRecordingMode(true);
    const recording = await startRecording().catch(async (error) => {
      // An iPhone in recording mode plays everything through the earpiece.
      await setRecordingMode(false);
      throw error;
    });
    return {
      async stop() {
        await recording.stop();
        const uri = recording.uri ?? '';
        await setRecordingMode(false);
        recording.release();
        return uri;
      },
    };
  },
};
