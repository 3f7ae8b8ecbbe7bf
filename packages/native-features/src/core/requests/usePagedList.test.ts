import { notifyManager, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { queryClient, resetQueries } from './queryClient';
import { updateItems, usePagedList } from './usePagedList';

type Request = { asked: string; answer: (text: string, hasMore?: boolean) => Promise<void>; fail: () => Promise<void> };

/** The requests, oldest first. Each waits until the test answers it. */
let requests: Request[];
const getAsked = () => requests.map(({ asked }) => asked);

// At once, so that a busy machine changes nothing.
notifyManager.setScheduler(queueMicrotask);

/** What happens in the list until it rests. */
const settle = (action: () => unknown) =>
  act(async () => {
    void action();
    await new Promise((resolve) => setTimeout(resolve, 5));
  });

/** Lists of letters. Capital ones are still being made. */
async function openList(start: { name?: string; filter?: string } = {}) {
  requests = [];
  const { result, rerender } = await renderHook(
    ({ name = 'list', filter = '' }: typeof start) =>
      usePagedList({
        queryKey: [name],
        filter,
        getId: (letter: string) => letter.toLowerCase(),
        isChanging: (letter) => letter !== letter.toLowerCase(),
        loadPage: (page) =>
          new Promise<{ items: string[]; hasMore: boolean }>((resolve, reject) => {
            requests.push({
              asked: `${name}${filter}${page}`,
              answer: (text, hasMore = true) => settle(() => resolve({ items: [...text], hasMore })),
              fail: () => settle(() => reject(new Error('offline'))),
            });
          }),
      }),
    {
      initialProps: start,
      wrapper: ({ children }: { children: ReactNode }) =>
        createElement(QueryClientProvider, { client: queryClient }, children),
    },
  );
  return {
    list: () => result.current,
    shown: () => result.current.items.join(''),
    change: (next: typeof start) => settle(() => rerender(next)),
    loadMore: () => settle(() => result.current.loadMore()),
    retry: () => settle(() => result.current.retry()),
    reload: () => settle(() => result.current.reload()),
  };
}

afterEach(() => queryClient.clear());

it('pages on without doubles and one page at a time, until a page brings nothing new', async () => {
  const { list, shown, loadMore } = await openList();
  await requests[0]?.answer('abc');
  await loadMore();
  await loadMore();
  await requests[1]?.answer('cd');
  expect(shown()).toBe('abcd');
  await loadMore();
  await requests[2]?.answer('ab');
  expect([shown(), list().hasMore]).toEqual(['abcd', false]);
  await loadMore();
  expect(getAsked()).toEqual(['list1', 'list2', 'list3']);
});

it('keeps what is there when a page or a reload fails, and asks again', async () => {
  const { list, shown, loadMore, retry, reload } = await openList();
  await requests[0]?.fail();
  expect(list().status).toBe('failed');
  await retry();
  await requests[1]?.answer('ab');
  await loadMore();
  await requests[2]?.fail();
  expect([shown(), list().hasMoreFailed, list().hasMore]).toEqual(['ab', true, true]);

  // The same scroll goes on for a while.
  await loadMore();
  expect(requests).toHaveLength(3);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1500);
  await loadMore();
  jest.restoreAllMocks();
  await requests[3]?.answer('cd');
  expect([shown(), list().hasMoreFailed]).toEqual(['abcd', false]);

  await reload();
  await requests[4]?.fail();
  expect([shown(), list().hasReloadFailed]).toEqual(['abcd', true]);
  await retry();
  await requests[5]?.answer('xa');
  expect([shown(), list().hasReloadFailed]).toEqual(['xa', false]);
  expect(getAsked()).toEqual(['list1', 'list1', 'list2', 'list2', 'list1', 'list1']);
});

it('drops the answers that a reload or another filter has overtaken', async () => {
  const { list, shown, change, loadMore, reload } = await openList();
  await requests[0]?.answer('abc');
  await loadMore();
  await reload();
  await requests[2]?.answer('xyz');
  await requests[1]?.answer('def');
  expect(shown()).toBe('xyz');

  await change({ filter: 'f' });
  expect([shown(), list().isOutdated]).toEqual(['xyz', true]);
  await change({ filter: 'g' });
  await requests[4]?.answer('g');
  await requests[3]?.answer('f');
  expect([shown(), list().isOutdated]).toEqual(['g', false]);

  await change({ name: 'other' });
  expect([shown(), list().status]).toEqual(['', 'loading']);
});

it('changes items before the service has them so, and lets a first load go on', async () => {
  const { list, shown } = await openList();
  const removeB = () => updateItems<string>(['list'], (letters) => letters.filter((letter) => letter !== 'b'));
  await settle(removeB);
  await requests[0]?.answer('abc');
  expect([shown(), list().status]).toEqual(['abc', 'ready']);
  await queryClient.invalidateQueries({ refetchType: 'none' });
  await settle(removeB);
  expect(shown()).toBe('ac');
  // It still loads anew the next time that it comes into view.
  expect(queryClient.getQueryState(['list', ''])?.isInvalidated).toBe(true);
});

it('asks for what has moved up onto the page before', async () => {
  const { shown, loadMore } = await openList();
  await requests[0]?.answer('abc');
  await settle(() => updateItems<string>(['list'], (letters) => letters.filter((letter) => letter !== 'b')));
  await loadMore();
  await requests[1]?.answer('acd');
  await requests[2]?.answer('efg');
  await loadMore();
  expect([shown(), getAsked()]).toEqual(['acdefg', ['list1', 'list1', 'list2', 'list3']]);
});

it('shows what has been made meanwhile, however far one has scrolled', async () => {
  const { shown, loadMore } = await openList();
  await requests[0]?.answer('Abc');
  await loadMore();
  await requests[1]?.answer('def');
  await requests[2]?.answer('xab');
  expect([shown(), getAsked()]).toEqual(['abcdef', ['list1', 'list2', 'list1']]);
});

it('shows another user nothing of the former one', async () => {
  const { list, shown, loadMore } = await openList();
  await requests[0]?.answer('abc');
  await loadMore();
  await settle(resetQueries);
  await requests[1]?.answer('def');
  expect([shown(), list().status]).toEqual(['', 'loading']);
  await requests[2]?.answer('xyz');
  expect([shown(), getAsked()]).toEqual(['xyz', ['list1', 'list2', 'list1']]);
});
