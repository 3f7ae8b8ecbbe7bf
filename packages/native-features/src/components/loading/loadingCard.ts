import { useLayer } from '../../core/navigation/useLayer';
import { usePageBack } from '../../core/navigation/usePageBack';
import { usePageContexts } from '../sheets/pageContexts';
import { GlobalLoading, toLayer } from './GlobalLoading';
import type { LoadingOverlayProps } from './LoadingOverlay';

/** Shows a loading card above the current page while `action` runs. */
export async function withLoadingCard<Result>(title: string, action: () => Promise<Result>) {
  const key = GlobalLoading.acquire(title);
  try {
    return await action();
  } finally {
    GlobalLoading.hide(key);
  }
}

type BackOptions = Pick<LoadingOverlayProps, 'canGoback' | 'onGoback' | 'onCancel'>;

/** Shows a loading card while `isLoading`. Also turns off the page's back swipe, which the card can't block. */
export function useLoadingCard(isLoading: boolean, title: string, options: BackOptions = {}) {
  usePageBack(isLoading && !options.canGoback, () => options.onCancel?.());
  const withPageContexts = usePageContexts();
  const { element, ...layer } = toLayer({ title, ...options });
  useLayer(isLoading && { ...layer, element: withPageContexts(element) });
}
