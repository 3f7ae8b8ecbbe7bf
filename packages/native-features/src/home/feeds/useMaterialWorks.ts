import { useCallback, useEffect, useRef, useState } from 'react';
import { readPagination } from '../../core/api/pages';
import { getMaterialWorkListApi, type MaterialWork } from '../../core/api/templateApi';
import {
  canLoadMore,
  failPage,
  isStarting,
  isUpToDate,
  NEW_LIST,
  type PagedList,
  receivePage,
} from '../../core/pagedList';

/** Asked for by the word that was searched for. */
export type WorksList = PagedList<MaterialWork, string>;

const PAGE_SIZE = 18;
/** For a home without tabs: there is nothing to wait for. */
const NO_WORKS: WorksList = { ...NEW_LIST, outcome: 'loaded' };

const getKey = ({ task_type, templete_idx, material_cover }: MaterialWork) =>
  `${task_type}_${templete_idx}_${material_cover}`;

/** What was made with templates, by the tab that lists it. One search serves all tabs. */
export function useMaterialWorks(materialType: string | undefined, isActive: boolean) {
  const [lists, setLists] = useState<Readonly<Record<string, WorksList>>>({});
  // Up to date within an event, where the state still is the former one.
  const latest = useRef(lists);
  const keyword = useRef('');

  const update = useCallback((type: string, change: (list: WorksList) => WorksList) => {
    latest.current = { ...latest.current, [type]: change(latest.current[type] ?? NEW_LIST) };
    setLists(latest.current);
  }, []);

  const loadPage = useCallback(
    async (type: string, page: number) => {
      const load = { page, query: keyword.current };
      update(type, (list) => ({ ...list, load }));
      try {
        const { data } = await getMaterialWorkListApi({
          material_type: type,
          page: String(page),
          page_size: String(PAGE_SIZE),
          ...(load.query && { search_word: load.query }),
        });
        const answer = { items: data?.list ?? [], ...readPagination(data ?? {}) };
        update(type, (list) => receivePage(list, load, answer, getKey));
      } catch {
        // The user has been told by the request.
        update(type, (list) => failPage(list, load));
      }
    },
    [update],
  );

  /** The user comes to a tab, or presses it to see whether there is something new. */
  const openTab = useCallback(
    (type: string, reason: 'visit' | 'press') => {
      const list = latest.current[type] ?? NEW_LIST;
      const isKnown = isUpToDate(list, keyword.current);
      if (isStarting(list, keyword.current) || (isKnown && reason === 'visit')) return;
      // What another search found would be wrong here.
      if (!isKnown) update(type, () => NEW_LIST);
      void loadPage(type, 1);
    },
    [update, loadPage],
  );

  useEffect(() => {
    if (isActive && materialType !== undefined) openTab(materialType, 'visit');
  }, [isActive, materialType, openTab]);

  const search = useCallback(
    (text: string) => {
      keyword.current = text.trim();
      if (materialType !== undefined) void loadPage(materialType, 1);
    },
    [materialType, loadPage],
  );

  const loadMore = useCallback(() => {
    if (materialType === undefined) return;
    const list = latest.current[materialType] ?? NEW_LIST;
    if (canLoadMore(list)) void loadPage(materialType, list.page + 1);
  }, [materialType, loadPage]);

  const list = materialType === undefined ? NO_WORKS : (lists[materialType] ?? NEW_LIST);
  return { list, openTab, search, loadMore };
}
