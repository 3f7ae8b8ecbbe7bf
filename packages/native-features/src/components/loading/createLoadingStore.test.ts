import { createLoadingStore } from './createLoadingStore';

type Store = ReturnType<typeof createLoadingStore>;

it.each<[string, (store: Store) => void, string | undefined, number]>([
  ['the newest shows', (store) => [store.acquire({ title: 'A' }), store.acquire({ title: 'B' })], 'B', 2],
  [
    'hiding the newest brings back the one before',
    (store) => {
      store.acquire({ title: 'A' });
      store.hide(store.acquire({ title: 'B' }));
    },
    'A',
    3,
  ],
  [
    'hiding one underneath changes nothing',
    (store) => {
      const first = store.acquire({ title: 'A' });
      store.acquire({ title: 'B' });
      store.hide(first);
    },
    'B',
    2,
  ],
  [
    'a shared card that is shown again becomes the newest',
    (store) => {
      store.show({ title: 'A' });
      store.acquire({ title: 'B' });
      store.show({ title: 'C' });
    },
    'C',
    3,
  ],
  [
    'hiding without a key spares the cards with one',
    (store) => {
      store.acquire({ title: 'A' });
      store.show({ title: 'B' });
      store.hide();
      store.hide();
    },
    'A',
    3,
  ],
  ['clearing an empty store is silent', (store) => store.clear(), undefined, 0],
])('%s', (_case, act, shown, changes) => {
  const store = createLoadingStore();
  const listener = jest.fn();
  store.subscribe(listener);
  act(store);
  expect(store.getSnapshot()?.title).toBe(shown);
  expect(listener).toHaveBeenCalledTimes(changes);
});
