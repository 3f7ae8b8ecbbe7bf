import { navigationRef } from 'expo-router/build/global-state/navigationRef';
import { findBack, type Layer, layers } from './layers';

/** Brings a page to the front. */
const turnTo = (page: string) => {
  const state = { index: 0, routes: [{ key: 'tabs', state: { index: 0, routes: [{ key: page }] } }] };
  navigationRef.current = { getRootState: () => state } as never;
};

it.each<[string, [string, Layer['kind']][], string[]]>([
  [
    'what was opened last, then the page',
    [
      ['page', 'page'],
      ['sheet', 'sheet'],
      ['film', 'sheet'],
    ],
    ['film', 'sheet', 'page'],
  ],
  [
    'a question before the card that came after it, and the card before a later sheet',
    [
      ['question', 'question'],
      ['card', 'card'],
      ['sheet', 'sheet'],
    ],
    ['question', 'card', 'sheet'],
  ],
])('back closes %s', (_case, opened, expected) => {
  turnTo('form');
  const closed: string[] = [];
  for (const [name, kind] of opened) {
    const id = layers.show({
      kind,
      onBack() {
        closed.push(name);
        layers.hide(id);
      },
    });
  }
  for (let goBack = findBack(); goBack; goBack = findBack()) goBack();
  expect(closed).toEqual(expected);
});

it('leaves out what lies on a covered page, which finds it again in its place', () => {
  const ways = { page: jest.fn(), sheet: jest.fn(), film: jest.fn(), login: jest.fn() };
  turnTo('form');
  layers.show({ kind: 'page', onBack: ways.page });
  const sheet = layers.show({ onBack: ways.sheet });
  const film = layers.show({ onBack: ways.film });
  turnTo('login');
  expect(findBack()).toBeUndefined();
  layers.show({ kind: 'page', onBack: ways.login });
  expect(findBack()).toBe(ways.login);
  turnTo('form');
  expect(findBack()).toBe(ways.film);
  layers.hide(film);
  expect(findBack()).toBe(ways.sheet);
  layers.hide(sheet);
  expect(findBack()).toBe(ways.page);
});
