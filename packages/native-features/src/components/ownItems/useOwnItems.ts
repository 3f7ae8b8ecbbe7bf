import type { QueryKey } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useAbortSignal } from '../../core/navigation/useAbortSignal';
import { showError } from '../../core/requests/errors';
import { requireSignedIn } from '../../core/requests/queryClient';
import { updateItems, usePagedList } from '../../core/requests/usePagedList';
import { showToast } from '../../core/toast';

/** Something that the user has made to use it again and again. `source` 1: everybody has it. */
export type OwnItem = { id: number; name: string; source: number };

export const isOwn = ({ source }: Pick<OwnItem, 'source'>) => source !== 1;

type ChangeAnswer = { data: { success: boolean }; message?: string };

type OwnItemCalls<Item extends OwnItem> = {
  queryKey: QueryKey;
  getPage: (request: { page: number; page_size: number }) => Promise<{ data: { list: Item[] } }>;
  rename: (request: { id: number; name: string }) => Promise<ChangeAnswer>;
  remove: (request: { id: number }) => Promise<ChangeAnswer>;
};

const PAGE_SIZE = 20;

/** Loads anew each time that the page comes to the front. */
export function useOwnItems<Item extends OwnItem>({ queryKey, getPage, ...calls }: OwnItemCalls<Item>) {
  const visit = useAbortSignal();
  const list = usePagedList({
    queryKey,
    async loadPage(page) {
      const { data } = await requireSignedIn(() => getPage({ page, page_size: PAGE_SIZE }));
      return { items: data.list, hasMore: data.list.length >= PAGE_SIZE };
    },
    getId: ({ id }) => id,
    isActive: useIsFocused(),
  });

  /** Whether it was done. The user learns that, or why not, unless they have left. */
  async function change(answer: Promise<ChangeAnswer>, done: string, failed: string) {
    const signal = visit.current;
    try {
      const { data, message } = await answer;
      if (!signal?.aborted) showToast(data.success ? done : message || failed);
      return data.success;
    } catch (error) {
      if (!signal?.aborted) showError(error, `${failed}，请重试`);
      return false;
    }
  }

  return {
    ...list,
    async rename(id: number, name: string) {
      const isDone = await change(calls.rename({ id, name }), '重命名成功', '重命名失败');
      if (isDone)
        updateItems<Item>(queryKey, (items) => items.map((item) => (item.id === id ? { ...item, name } : item)));
      return isDone;
    },
    async remove(id: number) {
      if (await change(calls.remove({ id }), '删除成功', '删除失败'))
        updateItems<Item>(queryKey, (items) => items.filter((item) => item.id !== id));
    },
  };
}

export type OwnItemList<Item extends OwnItem> = ReturnType<typeof useOwnItems<Item>>;
