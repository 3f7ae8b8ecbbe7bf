import { act, renderHook } from '@testing-library/react-native';
import { requestAudioFocus } from '../components/audio/audioFocus';
import { loadSound } from '../components/audio/loadSound';
import { useToastStore } from '../core/toast';
import { useVoicePlayer } from './useVoicePlayer';

jest.mock('../components/audio/loadSound', () => ({ loadSound: jest.fn() }));

function makeSound({ starts = true } = {}) {
  const listeners: ((status: object) => void)[] = [];
  const sound = {
    duration: 61.999,
    playing: false,
    isBuffering: false,
    play() {
      sound.playing = starts;
    },
    pause() {
      sound.playing = false;
    },
    remove() {},
    release() {},
    addListener: (_event: string, listener: (status: object) => void) => listeners.push(listener),
    report: (status: object) =>
      act(async () => {
        for (const listener of listeners) listener({ isLoaded: true, duration: sound.duration, ...status });
      }),
  };
  return sound;
}

/** Each sound arrives when the test says so. */
async function renderPlayer() {
  const arrivals: ((sound: unknown) => void)[] = [];
  jest.mocked(loadSound).mockImplementation(() => new Promise((resolve) => arrivals.push(resolve as () => void)));
  const { result, unmount } = await renderHook(useVoicePlayer);
  const play = () => act(async () => void result.current.play('file:///a.m4a'));
  const arrive = (index: number, sound: unknown) => act(async () => arrivals[index]?.(sound));
  return { result, unmount, play, arrive };
}

const getToast = () => useToastStore.getState().toast?.text;
beforeEach(() => useToastStore.setState({ toast: null }));

it('tells where the sound is, and starts over at its end', async () => {
  const { result, play, arrive } = await renderPlayer();
  const sound = makeSound();
  await play();
  await arrive(0, sound);
  await sound.report({ playing: true, currentTime: 60.9 });
  expect(result.current).toMatchObject({ isPlaying: true, formattedPosition: '01:00', formattedDuration: '01:01' });
  await sound.report({ didJustFinish: true, currentTime: 61.999 });
  expect(result.current).toMatchObject({ isPlaying: false, formattedPosition: '00:00', formattedDuration: '01:01' });
});

it('plays only the sound that was asked for last, and none after its page', async () => {
  const { result, unmount, play, arrive } = await renderPlayer();
  const [first, second, third] = [makeSound(), makeSound(), makeSound()];
  await play();
  await play();
  await arrive(1, second);
  await arrive(0, first);
  expect([first.playing, second.playing, result.current.isPlaying]).toEqual([false, true, true]);
  await play();
  expect(second.playing).toBe(false);
  await unmount();
  await arrive(2, third);
  expect(third.playing).toBe(false);
});

it('falls silent when something else in the app begins to play', async () => {
  const { result, play, arrive } = await renderPlayer();
  const sound = makeSound();
  await play();
  await arrive(0, sound);
  await act(async () => requestAudioFocus(() => {}));
  expect([sound.playing, result.current.isPlaying]).toEqual([false, false]);
});

it('says when a sound does not start', async () => {
  const { result, play, arrive } = await renderPlayer();
  await play();
  await arrive(0, makeSound({ starts: false }));
  expect(getToast()).toBe('播放未启动，请重试');

  jest.mocked(loadSound).mockRejectedValue(new Error('404'));
  jest.spyOn(console, 'warn').mockImplementation();
  await play();
  expect(getToast()).toBe('播放失败，请重试');
  expect(result.current.isPlaying).toBe(false);
});
