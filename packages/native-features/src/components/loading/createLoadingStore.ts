import type { LoadingOverlayProps } from './LoadingOverlay';

/** The one key of all callers that don't keep a key of their own. */
export const SHARED_KEY = 'loading-legacy';

/** Who wants a loading card, and with what on it. The newest request shows; hiding it brings back the one before. */
export function createLoadingStore() {
  // In the order in which they were stored.
  const requests = new Map<string, LoadingOverlayProps>();
  const listeners = new Set<() => void>();
  let lastKey = 0;
  let snapshot: LoadingOverlayProps | null = null;

  function publish() {
    const newest = [...requests.values()].at(-1) ?? null;
    if (newest === snapshot) return;
    snapshot = newest;
    for (const listener of listeners) listener();
  }

  function store(key: string, value: LoadingOverlayProps) {
    requests.delete(key);
    requests.set(key, value);
    publish();
    return key;
  }

  return {
    /** For callers that may overlap with others: gives a key to hide exactly this request. */
    acquire(value: LoadingOverlayProps) {
      lastKey += 1;
      return store(`loading-${lastKey}`, value);
    },
    show: (value: LoadingOverlayProps) => store(SHARED_KEY, value),
    hide(key: string = SHARED_KEY) {
      requests.delete(key);
      publish();
    },
    clear() {
      requests.clear();
      publish();
    },
    getSnapshot: () => snapshot,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
