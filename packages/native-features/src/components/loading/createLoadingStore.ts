import type { LoadingOverlayProps } from './LoadingOverlay';

/** The one key of all callers that don't keep a key of their own. */
export const SHARED_KEY = 'loading-legacy';

/**
 * Who wants a loading card, and with what on it. The newest request shows; hiding it brings back the one before. Those
 * that may not show now wait: `publish` looks again.
 */
export function createLoadingStore<Card extends LoadingOverlayProps>(mayShow = (_card: Card) => true) {
  // In the order in which they were stored.
  const requests = new Map<string, Card>();
  const listeners = new Set<() => void>();
  let lastKey = 0;
  let snapshot: Card | null = null;

  function publish() {
    const newest = [...requests.values()].findLast(mayShow) ?? null;
    if (newest === snapshot) return;
    snapshot = newest;
    for (const listener of listeners) listener();
  }

  function store(key: string, value: Card) {
    requests.delete(key);
    requests.set(key, value);
    publish();
    return key;
  }

  return {
    /** For callers that may overlap with others: gives a key to hide exactly this request. */
    acquire(value: Card) {
      lastKey += 1;
      return store(`loading-${lastKey}`, value);
    },
    show: (value: Card) => store(SHARED_KEY, value),
    hide(key: string = SHARED_KEY) {
      requests.delete(key);
      publish();
    },
    clear() {
      requests.clear();
      publish();
    },
    publish,
    getSnapshot: () => snapshot,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
