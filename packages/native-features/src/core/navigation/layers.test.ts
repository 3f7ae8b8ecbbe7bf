import { showPage } from '../../../../../test/router';
import { getBackHandler, type Layer, layers } from './layers';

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
  showPage('form');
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
  for (let goBack = getBackHandler(); goBack; goBack = getBackHandler()) goBack();
  expect(closed).toEqual(expected);
});

it('leaves out what lies on a covered page, which finds it again in its place', () => {
  const ways = { page: jest.fn(), sheet: jest.fn(), film: jest.fn(), login: jest.fn() };
  showPage('form');
  layers.show({ kind: 'page', onBack: ways.page });
  const sheet = layers.show({ onBack: ways.sheet });
  const film = layers.show({ onBack: ways.film });
  showPage('login');
  expect(getBackHandler()).toBeUndefined();
  layers.show({ kind: 'page', onBack: ways.login });
  expect(getBackHandler()).toBe(ways.login);
  showPage('form');
  expect(getBackHandler()).toBe(ways.film);
  layers.hide(film);
  expect(getBackHandler()).toBe(ways.sheet);
  layers.hide(sheet);
  expect(getBackHandler()).toBe(ways.page);
});
