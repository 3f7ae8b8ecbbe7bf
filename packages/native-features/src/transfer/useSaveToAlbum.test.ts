import { act, renderHook } from '@testing-library/react-native';
import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { useSaveToAlbum } from './useSaveToAlbum';

const ITEMS = [1, 2, 3, 4];

async function openPage(getError: (item: number) => Error | undefined = () => undefined) {
  const { result } = await renderHook(() => useSaveToAlbum<number>());
  const album: number[] = [];
  const controller = new AbortController();
  const press = (getNextError = getError) =>
    act(() =>
      result.current.saveMissing(ITEMS, {
        async save(item) {
          const error = getNextError(item);
          if (error) throw error;
          album.push(item);
        },
        signal: controller.signal,
      }),
    );
  return { press, album, controller, areSaved: () => result.current.areSaved(ITEMS) };
}

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

it.each([
  ['one has failed', new Error('404'), [1, 3, 4], [2]],
  ['the user has denied access to the album', new AlbumAccessDenied(), [1], [2, 3, 4]],
])('saves the missing items on the next press after %s', async (_case, failure, expected, unsaved) => {
  const { press, album, areSaved } = await openPage();
  expect(await press((item) => (item === 2 ? failure : undefined))).toEqual({
    savedCount: expected.length,
    unsaved,
    failure,
  });
  expect(album).toEqual(expected);
  expect(areSaved()).toBe(false);

  await press();
  await press();
  expect(album).toEqual([...expected, ...unsaved]);
  expect(areSaved()).toBe(true);
});

it('saves only the current item after the user has left the page', async () => {
  const { press, album, controller } = await openPage();
  const leave = () => {
    controller.abort();
    return undefined;
  };
  expect(await press(leave)).toMatchObject({ unsaved: [2, 3, 4] });
  expect(album).toEqual([1]);
});

it('remembers the progress of a closed page, and the saved items of an open one', async () => {
  const open = () => renderHook(() => useSaveToAlbum<string>({ name: 'a video' }));
  const download = Promise.withResolvers<void>();
  const first = await open();
  await act(async () => {
    void first.result.current.saveMissing(['video'], {
      save(_item, onProgress) {
        onProgress(40);
        return download.promise;
      },
    });
  });
  await first.unmount();

  const second = await open();
  expect(second.result.current.progress).toEqual({ done: 0, total: 1, percent: 40 });
  await act(async () => download.resolve());
  expect(second.result.current.progress).toBeUndefined();
  expect(second.result.current.areSaved(['video'])).toBe(true);
  await second.unmount();

  const third = await open();
  expect(third.result.current.areSaved(['video'])).toBe(false);
});
