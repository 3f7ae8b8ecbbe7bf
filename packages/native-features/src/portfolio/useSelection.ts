import { useEffect } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { usePortfolioItems } from './portfolioQuery';
import { getActiveQuery, usePortfolioStore } from './usePortfolioStore';

/** The tasks that can be selected, and those that are. Empty until the list has loaded for the current filter. */
export function useSelection() {
  const storedIds = usePortfolioStore((state) => state.selectedIds);
  const { status, isStale, items } = usePortfolioItems(usePortfolioStore(useShallow(getActiveQuery)), false);
  const isReady = status === 'ready' && !isStale;
  const listedIds = new Set(isReady ? items.map(({ task_id }) => task_id) : []);
  const selectedIds = storedIds.filter((id) => listedIds.has(id));

  useEffect(() => {
    // A task that has left the list is no longer selected if it returns with a later page.
    if (isReady && selectedIds.length < storedIds.length) usePortfolioStore.setState({ selectedIds });
  });
  return { selectableIds: [...listedIds], selectedIds };
}

export type Selection = ReturnType<typeof useSelection>;
