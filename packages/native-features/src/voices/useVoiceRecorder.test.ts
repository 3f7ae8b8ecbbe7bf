import { act, renderHook } from '@testing-library/react-native';
import { recorder } from 'platform/src/recorder/recorder';
import { AppState } from 'react-native';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { useToastStore } from '../core/toast';
import { useVoiceRecorder } from './useVoiceRecorder';

jest.mock('platform/src/recorder/recorder', () => ({ recorder: { requestAccess: jest.fn(), start: jest.fn() } }));
jest.mock('platform/src/files/files', () => ({ files: { stat: async () => ({ size: 120_000 }) } }));

const FILE = 'file:///voice.m4a';
const makeRecording = () => ({ stop: jest.fn(async () => FILE), discard: jest.fn() });

async function startRecording(options?: { maxDuration: number }) {
  const recording = makeRecording();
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
])('stops by itself at the limit of %p', async (options, formattedDuration) => {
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

it('counts the seconds that have passed, and those of a second recording anew', async () => {
  const { result } = await startRecording();
  await wait(4900);
  await act(() => result.current.stopRecording());
  await wait(5000);
  expect(result.current).toMatchObject({ state: 'recorded', duration: 4 });
  await act(async () => result.current.resetRecording());
  await act(() => result.current.startRecording());
  await wait(1000);
  expect(result.current).toMatchObject({ state: 'recording', duration: 1, recordingUri: null });
});

it('stays idle without the microphone', async () => {
  jest.mocked(recorder.requestAccess).mockResolvedValue(false);
  const { result } = await startRecording();
  expect(result.current.state).toBe('idle');
  expect(getToast()).toBe('请授权麦克风权限');
});

it('turns off a microphone that comes on after the page was left', async () => {
  const recording = makeRecording();
  let comeOn = (_recording: typeof recording) => {};
  jest.mocked(recorder.start).mockImplementation(() => new Promise((resolve) => (comeOn = resolve)));
  const { result, unmount } = await renderHook(() => useVoiceRecorder());
  await act(async () => void result.current.startRecording());
  await unmount();
  await act(async () => comeOn(recording));
  expect(recording.discard).toHaveBeenCalled();
});

it('tries a failed stop again, and lets go of the microphone with a reset', async () => {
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
  ['keeps what was said', () => {}, 'recorded'],
  [
    'lets go of a microphone that does not stop',
    ({ stop }: ReturnType<typeof makeRecording>) => stop.mockRejectedValueOnce(new Error('busy')),
    'idle',
  ],
])('%s when a sound begins to play', async (_case, prepare, state) => {
  const { result, recording } = await startRecording();
  prepare(recording);
  await act(async () => requestAudioFocus(() => {}));
  expect(result.current.state).toBe(state);
  expect(recording.discard).toHaveBeenCalledTimes(state === 'idle' ? 1 : 0);
});
