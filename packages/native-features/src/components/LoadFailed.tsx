import failedPicture from '../assets/images/ic_failed.webp';
import { EmptyState, type EmptyStateProps } from './EmptyState';

type LoadFailedProps = Partial<Pick<EmptyStateProps, 'title' | 'hint'>> & {
  /** Only a part of the page did not load. */
  isSection?: boolean;
  onRetry: () => void;
};

/** In the place of what did not load. */
export const LoadFailed = ({ title = '加载失败，请检查网络', hint, isSection = false, onRetry }: LoadFailedProps) => (
  <EmptyState
    picture={isSection ? undefined : failedPicture}
    title={title}
    hint={hint}
    action={{ text: '重新加载', onPress: onRetry }}
  />
);
