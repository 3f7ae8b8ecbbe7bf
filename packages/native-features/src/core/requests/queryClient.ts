import { focusManager, QueryClient } from '@tanstack/react-query';
import { AppState } from 'react-native';
import { NOT_SIGNED_IN } from './errors';
import { session } from './session';

/**
 * What the service says, kept while pages show it. Pages load, page and poll through it: data stays when a refresh
 * fails, an older answer never replaces a newer one, and polls rest in the background.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      // Without a line the request fails at once and the page can say so; it would wait without a word otherwise.
      networkMode: 'always',
      // The user sees that it failed and tries again with one tap.
      retry: false,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    },
    mutations: { networkMode: 'always' },
  },
});

focusManager.setEventListener((setFocused) => {
  const subscription = AppState.addEventListener('change', (state) => setFocused(state !== 'background'));
  return () => subscription.remove();
});

/**
 * Loads what only a signed-in user has. For a guest the service is not asked: that would send them to the login before
 * they have pressed anything. `LoadFailed` then says that one must sign in.
 */
export const requireSignedIn = <Data>(load: () => Promise<Data>): Promise<Data> =>
  session.getTicket() === '' ? Promise.reject(NOT_SIGNED_IN) : load();

/** For another user: nothing of the former one shows. What is on screen loads anew once it knows who is there. */
export function resetQueries() {
  for (const query of queryClient.getQueryCache().getAll()) query.reset();
  setTimeout(() => void queryClient.refetchQueries({ type: 'active' }));
}
