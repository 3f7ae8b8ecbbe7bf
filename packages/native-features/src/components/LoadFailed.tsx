import emptyPicture from '../assets/images/ic_empty.webp';
import failedPicture from '../assets/images/ic_failed.webp';
import { getServiceMessage, isSignedOut } from '../core/requests/errors';
import { EmptyState, type EmptyStateProps } from './EmptyState';
import { SignInPrompt } from './SignInPrompt';

type LoadFailedProps = Partial<Pick<EmptyStateProps, 'title' | 'hint'>> & {
  /** Why the request failed. A message from the service replaces the title. */
  error?: unknown;
  /** Only a section of the page failed to load. */
  isSection?: boolean;
  retryText?: string;
  onRetry: () => void;
};

/** Shown instead of content that failed to load. */
export function LoadFailed({
  error,
  title = '加载失败，请检查网络',
  hint,
  isSection = false,
  retryText = '重新加载',
  onRetry,
}: LoadFailedProps) {
  if (isSignedOut(error)) return <SignInPrompt picture={isSection ? undefined : emptyPicture} title="登录后即可查看" />;
  return (
    <EmptyState
      picture={isSection ? undefined : failedPicture}
      title={getServiceMessage(error) ?? title}
      hint={hint}
      action={{ text: retryText, onPress: onRetry }}
    />
  );
}
