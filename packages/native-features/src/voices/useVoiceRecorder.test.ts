import { act, renderHook } from '@testing-library/react-native';
import { recorder } from 'platform/src/recorder/recorder';
import { AppState } from 'react-native';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { useToastStore } from '../core/toast';
import { useVoiceRecorder } from './useVoiceRecorder';

jest.mock('platform/src/recorder/recorder', () => ({ recorder: { requestAccess: jest.fn(), start: jest.fn() } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: async () => ({ size: 120_000 }) } }));

const FILE = 'file:///voice.m4a';
function createRecording() {
  const startedAt = Date.now();
  return {
    getDuration: jest.fn(() => (Date.now() - startedAt) / 1000),
    stop: jest.fn(async () => FILE),
    discard: jest.fn(),
  };
}

async function startRecording(options?: { maxDuration: number }) {
  const recording = createRecording();
  jest.mocked(recorder.start).mockResolvedValue(recording);
  const hook = await renderHook(() => useVoiceRecorder(options));
  await act(() => hook.result.current.startRecording());
  return { ...hook, recording };
}
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const getToast = () => useToastStore.getState().toast?.text;

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  jest.spyOn(console, 'warn').mockImplementation();
  jest.mocked(recorder.requestAccess).mockResolvedValue(true);
  useToastStore.setState({ toast: null });
});
afterEach(() => jest.useRealTimers());

it.each([
  [undefined, '00:15'],
  [{ maxDuration: 120 }, '02:00'],
])('stops at the maximum duration with the options %p', async (options, formattedDuration) => {
  const { result, recording } = await startRecording(options);
  await wait(130_000);
  expect(recording.stop).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({
    state: 'recorded',
    formattedDuration,
    recordingUri: FILE,
    recordingFormat: 'm4a',
    fileSize: 120_000,
  });
});

it('counts whole seconds, and starts at 0 for the next recording', async () => {
  const { result } = await startRecording();
  await wait(4900);
  await act(() => result.current.stopRecording());
  await wait(5000);
  expect(result.current).toMatchObject({ state: 'recorded', duration: 4 });
  await act(async () => result.current.resetRecording());
  jest.mocked(recorder.start).mockResolvedValue(createRecording());
  await act(() => result.current.startRecording());
  await wait(1000);
  expect(result.current).toMatchObject({ state: 'recording', duration: 1, recordingUri: null });
});

it('does not count the time in which a phone call interrupts the recording', async () => {
  const { result, recording } = await startRecording();
  recording.getDuration.mockReturnValue(3);
  await wait(20_000);
  expect(result.current).toMatchObject({ state: 'recording', duration: 3 });
});

it('does not record without access to the microphone', async () => {
  jest.mocked(recorder.requestAccess).mockResolvedValue(false);
  const { result } = await startRecording();
  expect(result.current.state).toBe('idle');
  expect(getToast()).toBe('请授权麦克风权限');
});

it('discards a recording that starts after the page has closed', async () => {
  const recording = createRecording();
  let finishStart = (_recording: typeof recording) => {};
  jest.mocked(recorder.start).mockImplementation(() => new Promise((resolve) => (finishStart = resolve)));
  const { result, unmount } = await renderHook(() => useVoiceRecorder());
  await act(async () => void result.current.startRecording());
  await unmount();
  await act(async () => finishStart(recording));
  expect(recording.discard).toHaveBeenCalled();
});

it('can stop again after a failure, and discards the recording on a reset', async () => {
  const { result, recording } = await startRecording();
  recording.stop.mockRejectedValueOnce(new Error('busy')).mockRejectedValueOnce(new Error('busy'));
  await act(() => result.current.stopRecording());
  expect(getToast()).toBe('停止录音失败');
  expect(result.current.state).toBe('recording');
  await act(() => result.current.stopRecording());
  expect(recording.stop).toHaveBeenCalledTimes(2);
  await act(async () => result.current.resetRecording());
  expect(recording.discard).toHaveBeenCalled();
  expect(result.current.state).toBe('idle');
});

it.each([
  ['saves the recording', () => {}, 'recorded'],
  [
    'discards a recording that does not stop',
    ({ stop }: ReturnType<typeof createRecording>) => stop.mockRejectedValueOnce(new Error('busy')),
    'idle',
  ],
])('%s when other audio starts', async (_case, prepare, state) => {
  const { result, recording } = await startRecording();
  prepare(recording);
  await act(async () => requestAudioFocus(() => {}));
  expect(result.current.state).toBe(state);
  expect(recording.discard).toHaveBeenCalledTimes(state === 'idle' ? 1 : 0);
});
