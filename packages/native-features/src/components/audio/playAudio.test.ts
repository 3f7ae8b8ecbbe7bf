import type { AudioStatus } from 'expo-audio';
import { AudioManager } from './AudioManager';
import { playAudio, stopAudio } from './playAudio';

type StatusUpdate = Partial<AudioStatus>;

class MockSound {
  private listeners = new Set<(status: StatusUpdate) => void>();
  playing = true;
  isBuffering = false;
  play = jest.fn();
  pause = jest.fn();
  remove = jest.fn();
  release = jest.fn();
  addListener(_event: string, listener: (status: StatusUpdate) => void) {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }
  emitStatus(status: StatusUpdate) {
    for (const listener of [...this.listeners]) listener({ error: null, isLoaded: true, ...status });
  }
}

const mockSounds: Record<string, MockSound> = {};
jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: ({ uri }: { uri: string }) => {
    mockSounds[uri] = new MockSound();
    return mockSounds[uri];
  },
}));

const createCallbacks = () => ({ onCreated: jest.fn(), onPlay: jest.fn(), onEnd: jest.fn(), onError: jest.fn() });

function start(uri: string, callbacks = createCallbacks()) {
  const result = playAudio({ uri, ...callbacks });
  return { sound: mockSounds[uri] as MockSound, result, callbacks };
}

async function startLoaded(uri: string) {
  const started = start(uri);
  started.sound.emitStatus({});
  await started.result;
  return started;
}

beforeEach(() => AudioManager.stopCurrentSound());

it('plays only the last requested sound', async () => {
  const first = start('a');
  const second = start('b');
  second.sound.emitStatus({});
  first.sound.emitStatus({});

  expect(await first.result).toBeUndefined();
  expect(first.sound.release).toHaveBeenCalled();
  for (const callback of Object.values(first.callbacks)) expect(callback).not.toHaveBeenCalled();
  expect(await second.result).toBe(second.sound);
  expect(second.sound.play).toHaveBeenCalled();
});

it('does not play a sound that is stopped while it loads', async () => {
  const { sound, result } = start('a');
  await stopAudio();
  sound.emitStatus({});
  expect(await result).toBeUndefined();
  expect(sound.play).not.toHaveBeenCalled();
});

it('does not play a sound that is stopped in onCreated', async () => {
  const callbacks = { ...createCallbacks(), onCreated: jest.fn(() => void stopAudio()) };
  const { sound, result } = start('a', callbacks);
  sound.emitStatus({});
  expect(await result).toBeUndefined();
  expect(sound.play).not.toHaveBeenCalled();
  expect(callbacks.onError).not.toHaveBeenCalled();
});

it('calls onEnd once', async () => {
  const { sound, callbacks } = await startLoaded('a');
  sound.emitStatus({ currentTime: 0, duration: 0 });
  expect(callbacks.onEnd).not.toHaveBeenCalled();
  sound.emitStatus({ currentTime: 3, duration: 3 });
  sound.emitStatus({ currentTime: 3, duration: 3, didJustFinish: true });
  expect(callbacks.onEnd).toHaveBeenCalledTimes(1);
  expect(sound.release).toHaveBeenCalled();
});

it('ignores the late end of the previous sound', async () => {
  const first = await startLoaded('a');
  const second = await startLoaded('b');
  first.sound.emitStatus({ didJustFinish: true });
  expect(first.callbacks.onEnd).not.toHaveBeenCalled();
  expect(second.sound.pause).not.toHaveBeenCalled();
});

it.each([
  ['has no URI', ''],
  ['can’t be loaded', 'broken'],
])('calls onError for a sound that %s', async (_case, uri) => {
  const { sound, result, callbacks } = start(uri);
  sound?.emitStatus({ isLoaded: false, error: '404' });
  expect(await result).toBeUndefined();
  expect(callbacks.onError.mock.calls).toEqual([[{ code: 'LoadError', message: '视频加载失败' }]]);
});

it('stops a sound that stays silent, for example during a phone call', async () => {
  jest.useFakeTimers();
  const { sound, callbacks } = await startLoaded('a');
  sound.playing = false;
  jest.runAllTimers();
  expect(callbacks.onError).toHaveBeenCalledTimes(1);
  expect(sound.release).toHaveBeenCalled();
});

it('calls onError when the playback fails', async () => {
  const { sound, callbacks } = await startLoaded('a');
  sound.emitStatus({ isLoaded: false, error: 'connection lost' });
  expect(callbacks.onError.mock.calls).toEqual([[{ code: 'PlayError', message: '视频播放失败' }]]);
});
