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

type RecorderData = {
  state: RecorderState;
  /** Whole seconds. */
  duration: number;
  recordingUri: string | null;
  /** Bytes. */
  fileSize: number;
};

const EMPTY: RecorderData = { state: 'idle', duration: 0, recordingUri: null, fileSize: 0 };

/** A recording from the press on the button until its file is saved. */
type Session = { recording?: Recording; timer?: ReturnType<typeof setInterval>; stopping?: Promise<void> };

/** The system's permission dialog can send the app to the background. */
const waitUntilActive = () =>
  new Promise<void>((resolve) => {
    if (AppState.currentState === 'active') return resolve();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });

/**
 * Records at most `maxDuration` seconds. The recording also stops when another page covers this one, in the background,
 * and when other audio starts. It is discarded when the page closes.
 */
export function useVoiceRecorder({ maxDuration = VOICE_CONSTRAINTS.MAX_DURATION }: { maxDuration?: number } = {}) {
  const [data, setData] = useState(EMPTY);
  const activeSession = useRef<Session>(null);

  function fail(session: Session, message: string) {
    if (activeSession.current !== session) return;
    activeSession.current = null;
    showToast(message);
  }

  function startTimer(session: Session, recording: Recording) {
    session.timer = setInterval(() => {
      const duration = Math.round(recording.getDuration());
      setData((previous) => ({ ...previous, duration }));
      if (duration >= maxDuration) void stopRecording();
    }, 1000);
  }

  async function startRecording() {
    if (activeSession.current) return;
    requestAudioFocus(interrupt);
    const session: Session = {};
    activeSession.current = session;
    try {
      if (!(await recorder.requestAccess())) return fail(session, '请授权麦克风权限');
      await waitUntilActive();
      if (activeSession.current !== session) return;
      const recording = await recorder.start();
      if (activeSession.current !== session) return recording.discard();
      session.recording = recording;
      setData({ ...EMPTY, state: 'recording' });
      startTimer(session, recording);
    } catch (error) {
      console.warn('The recording did not start', error);
      fail(session, '录音启动失败，请重试');
    }
  }

  async function stop(session: Session, recording: Recording) {
    clearInterval(session.timer);
    try {
      const recordingUri = await recording.stop();
      allowUpload(recordingUri);
      const info = await files.stat(recordingUri).catch(() => undefined);
      if (activeSession.current !== session) return;
      activeSession.current = null;
      setData((previous) => ({ ...previous, state: 'recorded', recordingUri, fileSize: info?.size ?? 0 }));
    } catch (error) {
      console.warn('The recording did not stop', error);
      if (activeSession.current !== session) return recording.discard();
      // Lets the user press the stop button again.
      session.stopping = undefined;
      showToast('停止录音失败');
    }
  }

  async function stopRecording() {
    const session = activeSession.current;
    if (session?.recording) session.stopping ??= stop(session, session.recording);
    await session?.stopping;
  }

  function discard() {
    const session = activeSession.current;
    activeSession.current = null;
    clearInterval(session?.timer);
    if (!session?.stopping) session?.recording?.discard();
  }

  function resetRecording() {
    discard();
    setData(EMPTY);
  }

  async function interrupt() {
    const session = activeSession.current;
    await stopRecording();
    // Still active if the recording was just starting, or if the stop has failed. The user may not be here to retry.
    if (session && activeSession.current === session) resetRecording();
  }

  const interruptLatest = useEffectEvent(interrupt);
  const isFocused = useIsPageFocused();
  useEffect(() => {
    if (isFocused) return () => void interruptLatest();
  }, [isFocused]);

  const isRecording = data.state === 'recording';
  useKeepScreenOn(isRecording);
  useEffect(() => {
    if (!isRecording) return;
    const handleAppState = (state?: string | null) => state === 'background' && void interruptLatest();
    handleAppState(AppState.currentState);
    const subscription = AppState.addEventListener('change', handleAppState);
    return () => subscription.remove();
  }, [isRecording]);

  const discardLatest = useEffectEvent(discard);
  useEffect(() => () => discardLatest(), []);

  return {
    ...data,
    maxDuration,
    formattedDuration: videoDurationMsToTime(data.duration * 1000),
    /** The file extension, without its dot. */
    recordingFormat: data.recordingUri?.split('.').at(-1) ?? '',
    startRecording,
    stopRecording,
    resetRecording,
  };
}
