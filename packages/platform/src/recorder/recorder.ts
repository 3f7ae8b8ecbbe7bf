import { AudioModule, AudioQuality, IOSOutputFormat, requestRecordingPermissionsAsync } from 'expo-audio';
import { Platform } from 'react-native';
import { setAudioMode } from '../audioMode/audioMode';
import type { Recorder } from './recorder.types';

export type { Recording } from './recorder.types';

const QUALITY = { sampleRate: 44_100, numberOfChannels: 2, bitRate: 128_000 };

/** The native recorder needs flat options. The library's presets are nested, and only its hook flattens them. */
const getRecordingOptions = () =>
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

export const recorder: Recorder = {
  requestAccess: async () => (await requestRecordingPermissionsAsync()).granted,
  async start() {
    const recording = new AudioModule.AudioRecorder(getRecordingOptions());
    function discard() {
      recording.release();
      // An iPhone in recording mode plays everything through the earpiece.
      setAudioMode({ allowsRecording: false }).catch((error) => console.warn('The audio mode was not reset', error));
    }
    try {
      await setAudioMode({ allowsRecording: true });
      await recording.prepareToRecordAsync();
      recording.record();
    } catch (error) {
      discard();
      throw error;
    }
    return {
      getDuration: () => recording.getStatus().durationMillis / 1000,
      async stop() {
        await recording.stop();
        const uri = recording.uri ?? '';
        await setAudioMode({ allowsRecording: false });
        recording.release();
        return uri;
      },
      discard,
    };
  },
};
