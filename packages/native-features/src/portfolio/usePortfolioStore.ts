import { create } from 'zustand';
import { useTouristModeStore } from '../account/touristMode';
import { invalidatePortfolio } from './portfolioQuery';
import { getTabs, ListSource, type StatusFilter, statusFilters } from './portfolioTabs';

type PortfolioState = {
  source: ListSource;
  /** Index of the selected category among the visible ones. */
  tab: number;
  filter: StatusFilter;
  isEditing: boolean;
  /** In the order of selection. */
  selectedIds: readonly string[];
  /** The user has opened a task from the list. The list must not reload when they return. */
  isWorkOpen: boolean;
};

type PortfolioStore = PortfolioState & {
  selectSource: (source: ListSource) => void;
  selectTab: (tab: number) => void;
  selectFilter: (filter: StatusFilter) => void;
  toggleEditing: () => void;
  toggleSelected: (taskId: string) => void;
};

export const NOT_EDITING = { isEditing: false, selectedIds: [] };
const INITIAL: PortfolioState = { ...NOT_EDITING, source: ListSource.OWN, tab: 0, filter: 'all', isWorkOpen: false };

export const getActiveTab = ({ source, tab }: PortfolioState) => (source === ListSource.FEED ? 0 : tab);

/** The query of the visible list. */
export const getActiveQuery = (state: PortfolioState) => ({
  source: state.source,
  category: getTabs(state.source, useTouristModeStore.getState().cloud)[getActiveTab(state)]?.id ?? 0,
  status:
    state.source === ListSource.FEED ? undefined : statusFilters.find(({ id }) => id === state.filter)?.task_status,
});

/** The selected list and items. The lists themselves are in `portfolioQuery`. */
export const usePortfolioStore = create<PortfolioStore>()((set, get) => ({
  ...INITIAL,

  selectSource(source) {
    if (source === get().source) return;
    void invalidatePortfolio();
    set({ source, ...NOT_EDITING });
  },

  selectTab: (tab) => set({ source: ListSource.OWN, tab, filter: 'all', ...NOT_EDITING }),

  selectFilter(filter) {
    if (filter === get().filter) return;
    // Tasks may have changed their status.
    void invalidatePortfolio();
    set({ filter });
  },

  toggleEditing: () => set(({ isEditing }) => ({ ...NOT_EDITING, isEditing: !isEditing })),

  toggleSelected: (taskId) =>
    set(({ selectedIds }) => ({
      selectedIds: selectedIds.includes(taskId) ? selectedIds.filter((id) => id !== taskId) : [...selectedIds, taskId],
    })),
}));

// `cloud` changes which tabs exist.
useTouristModeStore.subscribe(({ cloud }, previous) => {
  if (cloud === previous.cloud) return;
  void invalidatePortfolio();
  usePortfolioStore.setState(INITIAL);
});
