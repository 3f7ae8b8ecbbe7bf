import { useEffect } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { usePortfolioItems } from './portfolioQuery';
import { getActiveQuery, usePortfolioStore } from './usePortfolioStore';

/** The works that can be selected and those that are. While another filter's works are still on show there are none. */
export function useSelection() {
  const chosenIds = usePortfolioStore((state) => state.selectedIds);
  const { status, isOutdated, items } = usePortfolioItems(usePortfolioStore(useShallow(getActiveQuery)), false);
  const isThere = status === 'ready' && !isOutdated;
  const listed = new Set(isThere ? items.map(({ task_id }) => task_id) : []);
  const selectedIds = chosenIds.filter((id) => listed.has(id));

  useEffect(() => {
    // What the list has lost is not selected any more when it comes back with a later page.
    if (isThere && selectedIds.length < chosenIds.length) usePortfolioStore.setState({ selectedIds });
  });
  return { selectableIds: [...listed], selectedIds };
}

export type Selection = ReturnType<typeof useSelection>;
