import { act, renderHook } from '@testing-library/react-native';
import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { useSaveToAlbum } from './useSaveToAlbum';

const WORKS = [1, 2, 3, 4];

async function openPage(findFailure: (work: number) => Error | undefined = () => undefined) {
  const { result } = await renderHook(() => useSaveToAlbum<number>());
  const album: number[] = [];
  const visit = new AbortController();
  const press = (failureOf = findFailure) =>
    act(() =>
      result.current.saveMissing(WORKS, {
        async save(work) {
          const failure = failureOf(work);
          if (failure) throw failure;
          album.push(work);
        },
        signal: visit.signal,
      }),
    );
  return { press, album, visit, areSaved: () => result.current.areSaved(WORKS) };
}

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

it.each([
  ['one fails', new Error('404'), [1, 3, 4], [2]],
  ['the album is refused after one', new AlbumAccessDenied(), [1], [2, 3, 4]],
])('%s, and the next press saves what is missing', async (_case, failure, expected, unsaved) => {
  const { press, album, areSaved } = await openPage();
  expect(await press((work) => (work === 2 ? failure : undefined))).toEqual({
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

it('what is on its way when the user leaves is saved, and nothing after it', async () => {
  const { press, album, visit } = await openPage();
  const leave = () => {
    visit.abort();
    return undefined;
  };
  expect(await press(leave)).toMatchObject({ unsaved: [2, 3, 4] });
  expect(album).toEqual([1]);
});

it('what is on its way shows to whoever comes back, and is remembered no longer than somebody looks', async () => {
  const open = () => renderHook(() => useSaveToAlbum<string>({ name: 'a film' }));
  const arrival = Promise.withResolvers<void>();
  const first = await open();
  await act(async () => {
    void first.result.current.saveMissing(['film'], {
      save(_film, onProgress) {
        onProgress(40);
        return arrival.promise;
      },
    });
  });
  await first.unmount();

  const second = await open();
  expect(second.result.current.progress).toEqual({ done: 0, total: 1, percent: 40 });
  await act(async () => arrival.resolve());
  expect(second.result.current.progress).toBeUndefined();
  expect(second.result.current.areSaved(['film'])).toBe(true);
  await second.unmount();

  const third = await open();
  expect(third.result.current.areSaved(['film'])).toBe(false);
});
