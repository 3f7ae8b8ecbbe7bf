import { useEffect } from 'react';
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
export function useLoadingCard(isLoading: boolean, title: string, { canGoback = false } = {}) {
  useEffect(() => {
    if (!isLoading) return;
    const card = GlobalLoading.acquire({ title, canGoback });
    return () => GlobalLoading.hide(card);
  }, [isLoading, title, canGoback]);
}
