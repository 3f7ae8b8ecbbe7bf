import { focusManager, QueryClient } from '@tanstack/react-query';
import { AppState } from 'react-native';
import { NOT_SIGNED_IN } from './errors';
import { session } from './session';

declare module '@tanstack/react-query' {
  interface Register {
    queryMeta: {
      /** The data belongs to no user, like options and examples. It stays while a login or logout reloads it. */
      isPublic?: boolean;
    };
  }
}

/** Data with URLs is loaded again after this time, as their signatures expire. */
export const MAX_URL_AGE_MS = 10 * 60_000;

/** A `refetchOnWindowFocus` for data with URLs: if the data is old, it reloads when the user returns to the app. */
export const reloadOldUrls = ({ state }: { state: { data?: unknown; dataUpdatedAt: number } }) =>
  state.data !== undefined && Date.now() - state.dataUpdatedAt > MAX_URL_AGE_MS && 'always';

/** Loads and caches the data that pages show. Polling pauses while the app is in the background. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      // Fail at once when offline. By default the request would wait for a connection.
      networkMode: 'always',
      // Pages show the error and a retry button instead.
      retry: false,
      refetchOnWindowFocus: (query) => query.meta?.isPublic === true && reloadOldUrls(query),
      refetchOnReconnect: false,
    },
    mutations: { networkMode: 'always' },
  },
});

focusManager.setEventListener((setFocused) => {
  const subscription = AppState.addEventListener('change', (state) => setFocused(state !== 'background'));
  return () => subscription.remove();
});

/** For data that only signed-in users have. Rejects for a guest, whom `LoadFailed` then asks to sign in. */
export const requireSignedIn = <Data>(load: () => Promise<Data>): Promise<Data> =>
  session.getTicket() === '' ? Promise.reject(NOT_SIGNED_IN) : load();

/** Removes the previous user's data, and reloads what is on screen. */
export function resetQueries() {
  for (const query of queryClient.getQueryCache().getAll()) {
    if (query.meta?.isPublic && query.state.data !== undefined) query.invalidate();
    else query.reset();
  }
  // Later, when the pages have rendered for the new user.
  setTimeout(() => void queryClient.refetchQueries({ type: 'active' }));
}
