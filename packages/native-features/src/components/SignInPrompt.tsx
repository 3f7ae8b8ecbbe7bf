import { session } from '../core/requests/session';
import { EmptyState, type EmptyStateProps } from './EmptyState';

/** In the place of what only a signed-in user has. The login comes with a press, never by itself. */
export const SignInPrompt = (state: Pick<EmptyStateProps, 'title' | 'picture'>) => (
  <EmptyState {...state} action={{ text: '去登录', onPress: session.openLogin }} />
);
