import { session } from '../core/requests/session';
import { EmptyState, type EmptyStateProps } from './EmptyState';

/** Shown to guests instead of content that requires a login. Never opens the login page by itself. */
export const SignInPrompt = (state: Pick<EmptyStateProps, 'title' | 'picture'>) => (
  <EmptyState {...state} action={{ text: '去登录', onPress: session.openLogin }} />
);
