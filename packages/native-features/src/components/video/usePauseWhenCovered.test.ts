import { act, renderHook } from '@testing-library/react-native';
import type { PlayingChangeEventPayload, VideoPlayer } from 'expo-video';
import { AppState, type AppStateStatus } from 'react-native';
import { usePauseWhenCovered } from './usePauseWhenCovered';

const mockUseIsFocused = jest.fn<boolean, []>();
jest.mock('expo-router', () => ({ useIsFocused: () => mockUseIsFocused() }));

function createPlayer() {
  const listeners = new Set<(event: PlayingChangeEventPayload) => void>();
  const setPlaying = (isPlaying: boolean) => {
    player.playing = isPlaying;
    for (const listener of listeners) listener({ isPlaying });
  };
  const player = {
    playing: false,
    play: () => setPlaying(true),
    pause: () => setPlaying(false),
    addListener(_event: string, listener: (event: PlayingChangeEventPayload) => void) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
  return player;
}

async function showVideo() {
  const listeners = new Set<(state: AppStateStatus) => void>();
  jest.mocked(AppState.addEventListener).mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
  const setAppState = (state: AppStateStatus) => {
    AppState.currentState = state;
    for (const listener of listeners) listener(state);
  };
  setAppState('active');
  mockUseIsFocused.mockReturnValue(true);
  const player = createPlayer();
  const { result, rerender } = await renderHook(() => usePauseWhenCovered(player as unknown as VideoPlayer));
  const events = {
    play: () => player.play(),
    pause: () => player.pause(),
    leaveApp: () => setAppState('background'),
    returnToApp: () => setAppState('active'),
    openSmallWindow: () => result.current.onPictureInPictureStart(),
    closeSmallWindow: () => result.current.onPictureInPictureStop(),
    openFullScreen: () => result.current.onFullscreenEnter(),
    closeFullScreen: () => result.current.onFullscreenExit(),
    coverPage: () => void mockUseIsFocused.mockReturnValue(false),
    uncoverPage: () => void mockUseIsFocused.mockReturnValue(true),
  };
  return { player, events, rerender };
}
type VideoEvent = keyof Awaited<ReturnType<typeof showVideo>>['events'];

it.each<[isPlaying: boolean, events: VideoEvent[]]>([
  [false, ['play', 'leaveApp']],
  [true, ['play', 'leaveApp', 'returnToApp']],
  [false, ['play', 'pause', 'leaveApp', 'returnToApp']],
  // The video was still loading when the user left the app.
  [false, ['leaveApp', 'play']],
  [true, ['leaveApp', 'play', 'returnToApp']],
  // The order of the events on Android, then on iPhones.
  [true, ['play', 'leaveApp', 'openSmallWindow']],
  [true, ['play', 'openSmallWindow', 'leaveApp']],
  [false, ['play', 'leaveApp', 'openSmallWindow', 'closeSmallWindow']],
  [true, ['play', 'leaveApp', 'openSmallWindow', 'closeSmallWindow', 'returnToApp']],
  [true, ['play', 'leaveApp', 'openSmallWindow', 'returnToApp', 'closeSmallWindow']],
  [true, ['play', 'openFullScreen', 'leaveApp']],
  [false, ['play', 'openFullScreen', 'leaveApp', 'closeFullScreen']],
  [false, ['play', 'coverPage']],
  [false, ['play', 'coverPage', 'leaveApp', 'returnToApp']],
  [true, ['play', 'coverPage', 'leaveApp', 'returnToApp', 'uncoverPage']],
])('isPlaying is %s after %j', async (isPlaying, names) => {
  const { player, events, rerender } = await showVideo();
  for (const name of names) {
    await act(async () => events[name]());
    await rerender(undefined);
  }
  expect(player.playing).toBe(isPlaying);
});
