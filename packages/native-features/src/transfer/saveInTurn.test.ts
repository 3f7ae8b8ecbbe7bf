import { AlbumAccessDenied } from 'platform/src/gallery/albumAccessDenied';
import { saveInTurn } from './saveInTurn';

it.each([
  ['one fails', (item: number) => (item === 2 ? new Error('404') : undefined), [1, 3, 4], { unsaved: [2] }],
  [
    'the album is refused after one',
    (item: number) => (item === 2 ? new AlbumAccessDenied() : undefined),
    [1],
    { unsaved: [2, 3, 4], isRefused: true },
  ],
])('%s', async (_case, findFailure, expectedSaved, expected) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const saved: number[] = [];
  const outcome = await saveInTurn([1, 2, 3, 4], {
    async save(item) {
      const failure = findFailure(item);
      if (failure) throw failure;
      saved.push(item);
    },
    signal: new AbortController().signal,
  });
  expect(saved).toEqual(expectedSaved);
  expect(outcome).toEqual(expected);
});

it('what is on its way when the user leaves is saved, and nothing after it', async () => {
  const visit = new AbortController();
  const outcome = await saveInTurn([1, 2, 3], {
    save: async () => visit.abort(),
    signal: visit.signal,
  });
  expect(outcome).toEqual({ unsaved: [2, 3] });
});
