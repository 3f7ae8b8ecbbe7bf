import type { AudioStatus } from 'expo-audio';
import { AudioManager } from './AudioManager';
import { playAudio, stopAudio } from './playAudio';

type Report = Partial<AudioStatus>;

class MockSound {
  private listeners = new Set<(status: Report) => void>();
  play = jest.fn();
  pause = jest.fn();
  remove = jest.fn();
  release = jest.fn();
  addListener(_event: string, listener: (status: Report) => void) {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }
  report(status: Report) {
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

const callbacks = () => ({ onCreated: jest.fn(), onPlay: jest.fn(), onEnd: jest.fn(), onError: jest.fn() });

function start(uri: string, heard = callbacks()) {
  const played = playAudio({ uri, ...heard });
  return { sound: mockSounds[uri] as MockSound, played, heard };
}

async function startLoaded(uri: string) {
  const started = start(uri);
  started.sound.report({});
  await started.played;
  return started;
}

beforeEach(() => AudioManager.stopCurrentSound());

it('plays the sound that was asked for last', async () => {
  const first = start('a');
  const second = start('b');
  second.sound.report({});
  first.sound.report({});

  expect(await first.played).toBeUndefined();
  expect(first.sound.release).toHaveBeenCalled();
  for (const heard of Object.values(first.heard)) expect(heard).not.toHaveBeenCalled();
  expect(await second.played).toBe(second.sound);
  expect(second.sound.play).toHaveBeenCalled();
});

it('stays silent when it was stopped before the sound arrived', async () => {
  const { sound, played } = start('a');
  await stopAudio();
  sound.report({});
  expect(await played).toBeUndefined();
  expect(sound.play).not.toHaveBeenCalled();
});

it('stays silent when the page turns the loaded sound down', async () => {
  const heard = { ...callbacks(), onCreated: jest.fn(() => void stopAudio()) };
  const { sound, played } = start('a', heard);
  sound.report({});
  expect(await played).toBeUndefined();
  expect(sound.play).not.toHaveBeenCalled();
  expect(heard.onError).not.toHaveBeenCalled();
});

it('ends once', async () => {
  const { sound, heard } = await startLoaded('a');
  sound.report({ currentTime: 0, duration: 0 });
  expect(heard.onEnd).not.toHaveBeenCalled();
  sound.report({ currentTime: 3, duration: 3 });
  sound.report({ currentTime: 3, duration: 3, didJustFinish: true });
  expect(heard.onEnd).toHaveBeenCalledTimes(1);
  expect(sound.release).toHaveBeenCalled();
});

it('is not stopped by the late end of the sound before', async () => {
  const first = await startLoaded('a');
  const second = await startLoaded('b');
  first.sound.report({ didJustFinish: true });
  expect(first.heard.onEnd).not.toHaveBeenCalled();
  expect(second.sound.pause).not.toHaveBeenCalled();
});

it.each([
  ['has no address', ''],
  ['cannot be loaded', 'broken'],
])('tells of a sound that %s', async (_case, uri) => {
  const { sound, played, heard } = start(uri);
  sound?.report({ isLoaded: false, error: '404' });
  expect(await played).toBeUndefined();
  expect(heard.onError.mock.calls).toEqual([[{ code: 'LoadError', message: '视频加载失败' }]]);
});

it('tells of a sound that breaks off', async () => {
  const { sound, heard } = await startLoaded('a');
  sound.report({ isLoaded: false, error: 'connection lost' });
  expect(heard.onError.mock.calls).toEqual([[{ code: 'PlayError', message: '视频播放失败' }]]);
});
