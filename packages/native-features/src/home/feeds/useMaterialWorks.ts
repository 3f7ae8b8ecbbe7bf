import { useCallback, useEffect, useRef, useState } from 'react';
import { getMaterialWorkListApi } from '../../core/api/templateApi';
import { canLoadMore, failWorks, isStarting, NEW_LIST, receiveWorks, type WorksList } from './materialWorks';

const PAGE_SIZE = 18;
/** For a home without tabs: there is nothing to wait for. */
const NO_WORKS: WorksList = { ...NEW_LIST, keyword: '' };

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
      const load = { page, keyword: keyword.current };
      update(type, (list) => ({ ...list, load }));
      try {
        const { data } = await getMaterialWorkListApi({
          material_type: type,
          page: String(page),
          page_size: String(PAGE_SIZE),
          ...(load.keyword && { search_word: load.keyword }),
        });
        update(type, (list) => receiveWorks(list, load, data ?? {}));
      } catch {
        // The user has been told by the request.
        update(type, (list) => failWorks(list, load));
      }
    },
    [update],
  );

  /** The user comes to a tab, or presses it to see whether there is something new. */
  const openTab = useCallback(
    (type: string, reason: 'visit' | 'press') => {
      const list = latest.current[type] ?? NEW_LIST;
      const isUpToDate = list.keyword === keyword.current;
      if (isStarting(list, keyword.current) || (isUpToDate && reason === 'visit')) return;
      // What another search found would be wrong here.
      if (!isUpToDate) update(type, () => NEW_LIST);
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
