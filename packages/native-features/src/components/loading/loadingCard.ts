import { useLayer } from '../../core/navigation/useLayer';
import { usePageBack } from '../../core/navigation/usePageBack';
import { usePageContexts } from '../sheets/pageContexts';
import { GlobalLoading, toLayer } from './GlobalLoading';
import type { LoadingOverlayProps } from './LoadingOverlay';

/** Covers the page in front with a loading card until the work has ended. */
export async function withLoadingCard<Result>(title: string, work: () => Promise<Result>) {
  const card = GlobalLoading.acquire(title);
  try {
    return await work();
  } finally {
    GlobalLoading.hide(card);
  }
}

type WayOut = Pick<LoadingOverlayProps, 'canGoback' | 'onGoback' | 'onCancel'>;

/** The same for a component that knows whether it waits. The swipe out of its page passes under the card. */
export function useLoadingCard(isLoading: boolean, title: string, wayOut: WayOut = {}) {
  usePageBack(isLoading && !wayOut.canGoback, () => wayOut.onCancel?.());
  const provide = usePageContexts();
  const { element, ...layer } = toLayer({ title, ...wayOut });
  useLayer(isLoading && { ...layer, element: provide(element) });
}
