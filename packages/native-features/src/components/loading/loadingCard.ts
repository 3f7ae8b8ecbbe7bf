import { useEffect, useEffectEvent } from 'react';
import { goBackOrHome } from '../Header';
import { GlobalLoading } from './GlobalLoading';

/** Covers the app with a loading card until the work has ended. */
export async function whileLoading<Result>(title: string, work: () => Promise<Result>) {
  const card = GlobalLoading.acquire(title);
  try {
    return await work();
  } finally {
    GlobalLoading.hide(card);
  }
}

/** The same for a component that knows whether it waits. With `canGoback` the way back stays open. */
export function useLoadingCard(isLoading: boolean, title: string, { canGoback = false, onGoback = goBackOrHome } = {}) {
  const goBack = useEffectEvent(onGoback);
  useEffect(() => {
    if (!isLoading) return;
    const card = GlobalLoading.acquire({ title, canGoback, onGoback: () => goBack() });
    return () => GlobalLoading.hide(card);
  }, [isLoading, title, canGoback]);
}
