import { create } from 'zustand';
import { isSignedIn } from '../account/loginGate';
import { useTouristModeStore } from '../account/touristMode';
import { type UserInfo, useUserStore } from '../account/userStore';
import { getTaskListApi } from '../core/api/taskApi';
import {
  canLoadMore,
  failPage,
  isStarting,
  isUpToDate,
  NEW_LIST,
  type PagedList,
  type PageLoad,
  receivePage,
  removeItems,
} from '../core/pagedList';
import { mapTaskToPortfolioItem, type PortfolioItem } from './portfolioItem';
import { getDataIndex, getTabs, ListSource, type StatusFilter, statusFilters } from './portfolioTabs';

const PAGE_SIZE = 30;

/** Asked for by `task_status`; undefined stands for all. */
export type PortfolioList = PagedList<PortfolioItem, number | undefined>;

type PortfolioState = {
  source: ListSource;
  /** The chosen category's place among the visible ones. */
  tab: number;
  filter: StatusFilter;
  /** By `getDataIndex`. */
  lists: Readonly<Record<number, PortfolioList | undefined>>;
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
  /** The user comes to the portfolio. */
  enter: () => void;
  /**
   * Loads the list on show from its start. For a visit, a load that runs already will do; after a change, it may
   * hold the state before.
   */
  reload: (reason: 'visit' | 'change' | 'pull') => Promise<void>;
  loadMore: () => void;
  toggleEditing: () => void;
  toggleSelected: (taskId: string) => void;
  toggleAllSelected: () => void;
  /** The works are deleted. */
  forgetWorks: (isDeleted: (item: PortfolioItem) => boolean) => void;
};

const NOT_EDITING = { isEditing: false, selectedIds: [] };
const NO_LISTS = { ...NOT_EDITING, lists: {}, isWorkOpen: false };
const START: PortfolioState = { ...NO_LISTS, source: ListSource.OWN, tab: 0, filter: 'all' };

export const getActiveTab = ({ source, tab }: PortfolioState) => (source === ListSource.FED ? 0 : tab);
const getActiveIndex = (state: PortfolioState) => getDataIndex(state.source, getActiveTab(state));
export const getActiveList = (state: PortfolioState) => state.lists[getActiveIndex(state)] ?? NEW_LIST;

export const getActiveCategory = (state: PortfolioState) =>
  getTabs(state.source, useTouristModeStore.getState().cloud)[getActiveTab(state)];

const getWantedStatus = ({ source, filter }: PortfolioState) =>
  source === ListSource.FED ? undefined : statusFilters.find(({ id }) => id === filter)?.task_status;

export const isAllSelected = (state: PortfolioState) => {
  const { items } = getActiveList(state);
  return items.length > 0 && items.length === state.selectedIds.length;
};

export const usePortfolioStore = create<PortfolioStore>()((set, get) => {
  function update(index: number, change: (list: PortfolioList) => PortfolioList) {
    const state = get();
    const before = state.lists[index] ?? NEW_LIST;
    const list = change(before);
    if (list === before) return;
    const lists = { ...state.lists, [index]: list };
    if (index !== getActiveIndex(state) || list.items === before.items) return set({ lists });
    const listed = new Set(list.items.map(({ task_id }) => task_id));
    set({ lists, selectedIds: state.selectedIds.filter((id) => listed.has(id)) });
  }

  async function loadPage(load: PageLoad<number | undefined>) {
    const state = get();
    const { source } = state;
    const index = getActiveIndex(state);
    const category = getActiveCategory(state);
    if (!category || !isSignedIn()) return;

    update(index, (list) => ({ ...list, load }));
    try {
      const { data } = await getTaskListApi({
        page: load.page,
        page_size: PAGE_SIZE,
        category_id: category.id,
        task_status: load.query,
        list_source: source,
      });
      const items = await Promise.all((data?.list ?? []).map(mapTaskToPortfolioItem));
      const answer = { items, hasMore: data?.has_more === true };
      update(index, (list) => receivePage(list, load, answer, ({ task_id }) => task_id));
    } catch {
      // The user has been told by the request.
      update(index, (list) => failPage(list, load));
    }
  }

  return {
    ...START,

    selectSource(source) {
      if (source === get().source) return;
      set({ source, ...NOT_EDITING });
      void get().reload('visit');
    },

    selectTab(tab) {
      set({ source: ListSource.OWN, tab, filter: 'all', ...NOT_EDITING });
      if (!isUpToDate(getActiveList(get()), undefined)) void get().reload('visit');
    },

    selectFilter(filter) {
      if (filter === get().filter) return;
      set({ filter });
      void get().reload('visit');
    },

    enter() {
      const state = get();
      set({ isWorkOpen: false });
      if (!state.isWorkOpen || !isUpToDate(getActiveList(state), getWantedStatus(state))) void state.reload('visit');
    },

    async reload(reason) {
      const state = get();
      const query = getWantedStatus(state);
      if (reason === 'visit' && isStarting(getActiveList(state), query)) return;
      await loadPage({ page: 1, query, isPulled: reason === 'pull' });
    },

    loadMore() {
      const list = getActiveList(get());
      if (canLoadMore(list) && useUserStore.getState().userInfo.ticket)
        void loadPage({ page: list.page + 1, query: list.query });
    },

    toggleEditing: () => set(({ isEditing }) => ({ ...NOT_EDITING, isEditing: !isEditing })),

    toggleSelected: (taskId) =>
      set(({ selectedIds }) => ({
        selectedIds: selectedIds.includes(taskId)
          ? selectedIds.filter((id) => id !== taskId)
          : [...selectedIds, taskId],
      })),

    toggleAllSelected: () =>
      set((state) => ({
        selectedIds: isAllSelected(state) ? [] : getActiveList(state).items.map(({ task_id }) => task_id),
      })),

    forgetWorks(isDeleted) {
      const lists = Object.entries(get().lists).map(([index, list]) => [index, list && removeItems(list, isDeleted)]);
      set({ ...NOT_EDITING, lists: Object.fromEntries(lists) });
    },
  };
});

/** Whose works are shown. A user gets a new ticket from time to time and stays the same. */
export const getOwner = ({ ticket, passid }: UserInfo) => (ticket && passid > 0 ? passid : ticket);

// Nobody may see the works of whoever used the phone before.
useUserStore.subscribe(({ userInfo }, before) => {
  if (getOwner(userInfo) !== getOwner(before.userInfo)) usePortfolioStore.setState(NO_LISTS);
});
// The tabs are other ones then.
useTouristModeStore.subscribe(({ cloud }, before) => {
  if (cloud !== before.cloud) usePortfolioStore.setState(START);
});
