import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { useVoiceRecorder } from './useVoiceRecorder';
import { VOICE_CONSTRAINTS } from './voiceApi';

const { MIN_DURATION } = VOICE_CONSTRAINTS;

/** A voice recorder that rejects recordings below the minimum duration. */
export function useSpeechRecorder(options?: Parameters<typeof useVoiceRecorder>[0]) {
  const recorder = useVoiceRecorder(options);
  const { state, duration } = recorder;
  const abortSignal = useAbortSignal();

  /** Resolves to whether there is a usable recording. */
  async function stopRecording() {
    const signal = abortSignal.current;
    await recorder.stopRecording();
    if (signal?.aborted) return false;
    if (duration >= MIN_DURATION) return true;
    showToast('录制时长需大于5s请重试');
    recorder.resetRecording();
    return false;
  }
  // Recordings also stop in the background, and when other audio starts.
  const isTooShort = state === 'recorded' && duration < MIN_DURATION;
  return { ...recorder, stopRecording, isTooShort, speechUri: isTooShort ? null : recorder.recordingUri };
}
