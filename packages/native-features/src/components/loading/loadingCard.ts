import { useEffect, useEffectEvent } from 'react';
import { useOwnPage } from '../../core/pages/openPages';
import { usePageBack } from '../../core/pages/usePageBack';
import { GlobalLoading } from './GlobalLoading';
import type { LoadingOverlayProps } from './LoadingOverlay';

/** Covers the page in front with a loading card until the work has ended. */
export async function whileLoading<Result>(title: string, work: () => Promise<Result>) {
  const card = GlobalLoading.acquire(title);
  try {
    return await work();
  } finally {
    GlobalLoading.hide(card);
  }
}

type WayOut = Pick<LoadingOverlayProps, 'canGoback' | 'onGoback' | 'onCancel'>;

/** The same for a component that knows whether it waits. The swipe out of its page passes under the card. */
export function useLoadingCard(
  isLoading: boolean,
  title: string,
  { canGoback = false, onGoback, onCancel }: WayOut = {},
) {
  const page = useOwnPage();
  usePageBack(isLoading && !canGoback, () => onCancel?.());
  const goBack = useEffectEvent(() => onGoback?.());
  const cancel = useEffectEvent(() => onCancel?.());
  const replacesBack = onGoback !== undefined;
  const canCancel = onCancel !== undefined;
  useEffect(() => {
    if (!isLoading) return;
    const card = GlobalLoading.acquire({
      page,
      title,
      canGoback,
      onGoback: replacesBack ? () => goBack() : undefined,
      onCancel: canCancel ? () => cancel() : undefined,
    });
    return () => GlobalLoading.hide(card);
  }, [isLoading, page, title, canGoback, replacesBack, canCancel]);
}
