import { create } from 'zustand';
import { useTouristModeStore } from '../account/touristMode';
import { invalidatePortfolio } from './portfolioQuery';
import { getTabs, ListSource, type StatusFilter, statusFilters } from './portfolioTabs';

type PortfolioState = {
  source: ListSource;
  /** The chosen category's place among the visible ones. */
  tab: number;
  filter: StatusFilter;
  isEditing: boolean;
  /** In the order in which they were chosen. */
  selectedIds: readonly string[];
  /** The user looks at a single work and will come back to the list as it is. */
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
const START: PortfolioState = { ...NOT_EDITING, source: ListSource.OWN, tab: 0, filter: 'all', isWorkOpen: false };

export const getActiveTab = ({ source, tab }: PortfolioState) => (source === ListSource.FED ? 0 : tab);

/** What the list on show is asked for by. */
export const getActiveQuery = (state: PortfolioState) => ({
  source: state.source,
  category: getTabs(state.source, useTouristModeStore.getState().cloud)[getActiveTab(state)]?.id ?? 0,
  status:
    state.source === ListSource.FED ? undefined : statusFilters.find(({ id }) => id === state.filter)?.task_status,
});

/** What the user has chosen to see. The works themselves are in `works`. */
export const usePortfolioStore = create<PortfolioStore>()((set, get) => ({
  ...START,

  selectSource(source) {
    if (source === get().source) return;
    void invalidatePortfolio();
    set({ source, ...NOT_EDITING });
  },

  selectTab: (tab) => set({ source: ListSource.OWN, tab, filter: 'all', ...NOT_EDITING }),

  selectFilter(filter) {
    if (filter === get().filter) return;
    // A status is looked for to see how things stand now.
    void invalidatePortfolio();
    set({ filter });
  },

  toggleEditing: () => set(({ isEditing }) => ({ ...NOT_EDITING, isEditing: !isEditing })),

  toggleSelected: (taskId) =>
    set(({ selectedIds }) => ({
      selectedIds: selectedIds.includes(taskId) ? selectedIds.filter((id) => id !== taskId) : [...selectedIds, taskId],
    })),
}));

// The tabs are other ones then.
useTouristModeStore.subscribe(({ cloud }, before) => {
  if (cloud === before.cloud) return;
  void invalidatePortfolio();
  usePortfolioStore.setState(START);
});
