/*
 * Checks which layer answers "back" as layers and pages come and go. The first test closes layers
 * one by one and compares the order; the second moves between two pages and expects only the
 * layers of the page in front to answer.
 */
import { showPage } from '../../../../../test/router';
import { getBackHandler, type Layer, layers } from './layers';

it.each<[string, [string, Layer['kind']][], string[]]>([
  [
    'the newest sheet first, and the page last',
    [
      ['page', 'page'],
      ['sheet', 'sheet'],
      ['video', 'sheet'],
    ],
    ['video', 'sheet', 'page'],
  ],
  [
    'a question before a newer loading card, and the card before a newer sheet',
    [
      ['question', 'question'],
      ['card', 'card'],
      ['sheet', 'sheet'],
    ],
    ['question', 'card', 'sheet'],
  ],
])('back closes %s', (_case, opened, expected) => {
  // Comes before the layers are shown, as each one is tied to the page in front at that moment.
  showPage('form');
  const closed: string[] = [];
  for (const [name, kind] of opened) {
    const id = layers.show({
      kind,
      onBack() {
        closed.push(name);
        // Without this the same handler would be found again and the loop below would not end.
        layers.hide(id);
      },
    });
  }
  // In the second case the ranks are question 4, card 3 and sheet 2, so kind decides before age.
  for (let goBack = getBackHandler(); goBack; goBack = getBackHandler()) goBack();
  expect(closed).toEqual(expected);
});

it('ignores the layers of a covered page until the page is in front again', () => {
  const handlers = { page: jest.fn(), sheet: jest.fn(), video: jest.fn(), login: jest.fn() };
  showPage('form');
  layers.show({ kind: 'page', onBack: handlers.page });
  // Without a kind it ranks as a sheet, above the page layer.
  const sheet = layers.show({ onBack: handlers.sheet });
  const video = layers.show({ onBack: handlers.video });
  showPage('login');
  expect(getBackHandler()).toBeUndefined();
  layers.show({ kind: 'page', onBack: handlers.login });
  expect(getBackHandler()).toBe(handlers.login);
  showPage('form');
  expect(getBackHandler()).toBe(handlers.video);
  layers.hide(video);
  expect(getBackHandler()).toBe(handlers.sheet);
  layers.hide(sheet);
  expect(getBackHandler()).toBe(handlers.page);
});
