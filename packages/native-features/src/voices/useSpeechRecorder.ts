import { useAbortSignal } from '../core/navigation/useAbortSignal';
import { showToast } from '../core/toast';
import { useVoiceRecorder } from './useVoiceRecorder';
import { VOICE_CONSTRAINTS } from './voiceApi';

const { MIN_DURATION } = VOICE_CONSTRAINTS;

/** Records somebody who speaks, and gives away only what is long enough to be of use. */
export function useSpeechRecorder(options?: Parameters<typeof useVoiceRecorder>[0]) {
  const recorder = useVoiceRecorder(options);
  const { state, duration } = recorder;
  const visit = useAbortSignal();

  /** Tells whether there is something now. */
  async function stopRecording() {
    const signal = visit.current;
    await recorder.stopRecording();
    if (signal?.aborted) return false;
    if (duration >= MIN_DURATION) return true;
    showToast('录制时长需大于5s请重试');
    recorder.resetRecording();
    return false;
  }
  // It also ends without the user: in the background, or when a sound begins to play.
  const isTooShort = state === 'recorded' && duration < MIN_DURATION;
  return { ...recorder, stopRecording, isTooShort, speechUri: isTooShort ? null : recorder.recordingUri };
}
