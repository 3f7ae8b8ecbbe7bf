import { files } from 'platform/src/files/files';
import { type Recording, recorder } from 'platform/src/recorder/recorder';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { useIsPageFocused } from '../core/navigation/navigationStack';
import { useKeepScreenOn } from '../core/navigation/useKeepScreenOn';
import { videoDurationMsToTime } from '../core/texts/time';
import { showToast } from '../core/toast';
import { allowUpload } from '../transfer/uploadAllowlist';
import { VOICE_CONSTRAINTS } from './voiceApi';

export type RecorderState = 'idle' | 'recording' | 'recorded';

type Take = {
  state: RecorderState;
  /** Whole seconds. */
  duration: number;
  recordingUri: string | null;
  /** Bytes. */
  fileSize: number;
};

const NOTHING: Take = { state: 'idle', duration: 0, recordingUri: null, fileSize: 0 };

/** What was started last, until its file is there. */
type Run = { recording?: Recording; timer?: ReturnType<typeof setInterval>; end?: Promise<void> };

/** Phones send the app to the background while they ask for the microphone. */
const untilActive = () =>
  new Promise<void>((resolve) => {
    if (AppState.currentState === 'active') return resolve();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });

/**
 * Records one voice of at most `maxDuration` seconds. The microphone goes off with the page, in the background, and
 * when a sound begins to play; what was said until then is kept as long as the page is.
 */
export function useVoiceRecorder({ maxDuration = VOICE_CONSTRAINTS.MAX_DURATION }: { maxDuration?: number } = {}) {
  const [take, setTake] = useState(NOTHING);
  const current = useRef<Run>(null);

  function fail(run: Run, message: string) {
    if (current.current !== run) return;
    current.current = null;
    showToast(message);
  }

  function count(run: Run) {
    let duration = 0;
    run.timer = setInterval(() => {
      duration += 1;
      setTake((known) => ({ ...known, duration }));
      if (duration >= maxDuration) void stopRecording();
    }, 1000);
  }

  async function startRecording() {
    if (current.current) return;
    requestAudioFocus(interrupt);
    const run: Run = {};
    current.current = run;
    try {
      if (!(await recorder.requestAccess())) return fail(run, '请授权麦克风权限');
      await untilActive();
      if (current.current !== run) return;
      const recording = await recorder.start();
      if (current.current !== run) return recording.discard();
      run.recording = recording;
      setTake({ ...NOTHING, state: 'recording' });
      count(run);
    } catch (error) {
      console.warn('The recording did not start', error);
      fail(run, '录音启动失败，请重试');
    }
  }

  async function finish(run: Run, recording: Recording) {
    clearInterval(run.timer);
    try {
      const recordingUri = await recording.stop();
      allowUpload(recordingUri);
      const facts = await files.stat(recordingUri).catch(() => undefined);
      if (current.current !== run) return;
      current.current = null;
      setTake((known) => ({ ...known, state: 'recorded', recordingUri, fileSize: facts?.size ?? 0 }));
    } catch (error) {
      console.warn('The recording did not stop', error);
      if (current.current !== run) return recording.discard();
      // The next stop tries again.
      run.end = undefined;
      showToast('停止录音失败');
    }
  }

  async function stopRecording() {
    const run = current.current;
    if (run?.recording) run.end ??= finish(run, run.recording);
    await run?.end;
  }

  function discard() {
    const run = current.current;
    current.current = null;
    clearInterval(run?.timer);
    if (!run?.end) run?.recording?.discard();
  }

  function resetRecording() {
    discard();
    setTake(NOTHING);
  }

  async function interrupt() {
    const run = current.current;
    await stopRecording();
    // Nobody is there to try a failed stop again.
    if (run && current.current === run) resetRecording();
  }

  const interruptLatest = useEffectEvent(interrupt);
  const isFocused = useIsPageFocused();
  useEffect(() => {
    if (isFocused) return () => void interruptLatest();
  }, [isFocused]);

  const isRecording = take.state === 'recording';
  useKeepScreenOn(isRecording);
  useEffect(() => {
    if (!isRecording) return;
    const follow = (state?: string | null) => state === 'background' && void interruptLatest();
    follow(AppState.currentState);
    const subscription = AppState.addEventListener('change', follow);
    return () => subscription.remove();
  }, [isRecording]);

  const discardLatest = useEffectEvent(discard);
  useEffect(() => () => discardLatest(), []);

  return {
    ...take,
    maxDuration,
    formattedDuration: videoDurationMsToTime(take.duration * 1000),
    /** The ending of the file, without its dot. */
    recordingFormat: take.recordingUri?.split('.').at(-1) ?? '',
    startRecording,
    stopRecording,
    resetRecording,
  };
}
