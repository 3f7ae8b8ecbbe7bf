import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { configure } from '../core/config';
import type { HostConfig } from '../core/hosts';
import { getActiveList, usePortfolioStore } from './usePortfolioStore';

type Query = { page: number; category_id: number; task_status?: number; list_source: number };
type Request = { query: Query; answer: (...ids: string[]) => Promise<void>; fail: () => Promise<void> };

/** The requests, oldest first. Each waits until the test answers it. */
let requests: Request[];
const settle = () => new Promise((resolve) => setImmediate(resolve));

configure({
  getHost: async () => ({ apiHost: '' }) as HostConfig,
  httpGet: ({ data }) =>
    new Promise((resolve, reject) => {
      requests.push({
        query: data as Query,
        async answer(...ids) {
          resolve({ code: 200, data: { list: ids.map((task_id) => ({ task_id })), has_more: true } });
          await settle();
        },
        async fail() {
          reject(new Error('offline'));
          await settle();
        },
      });
    }),
});

const portfolio = () => usePortfolioStore.getState();
const listed = () => getActiveList(portfolio()).items.map(({ task_id }) => task_id);
/** Does something and gives the requests that it led to. */
async function after(action: () => unknown) {
  const before = requests.length;
  void action();
  await settle();
  return requests.slice(before);
}
const signIn = (ticket: string) => useUserStore.getState().saveTicket(ticket);

beforeEach(async () => {
  requests = [];
  signIn('');
  useTouristModeStore.getState().setCloud(false);
  usePortfolioStore.setState({ source: 0, tab: 0, filter: 'all' });
  signIn('anna');
  const [first] = await after(portfolio().enter);
  await first?.answer('a', 'b', 'c');
});

it('pages on from what is shown, without doubles and one page at a time', async () => {
  const [second, ...others] = await after(() => [portfolio().loadMore(), portfolio().loadMore()]);
  expect([second?.query.page, others]).toEqual([2, []]);
  await second?.answer('c', 'd');
  expect(listed()).toEqual(['a', 'b', 'c', 'd']);

  // Neither a look at another tab nor the same filter again may start the pages anew.
  const [other] = await after(() => portfolio().selectTab(2));
  await other?.answer('x');
  expect(await after(() => [portfolio().selectTab(0), portfolio().selectFilter('all')])).toEqual([]);
  const [third] = await after(portfolio().loadMore);
  expect(third?.query.page).toBe(3);
  await third?.answer('a', 'b');
  expect(await after(portfolio().loadMore)).toEqual([]);
});

it.each([
  ['an earlier filter', () => portfolio().selectFilter('failed'), { task_status: 4 }],
  ['the time before a deletion', () => portfolio().reload('change'), { page: 1 }],
  ['an earlier start of the list', () => portfolio().reload('pull'), { page: 1 }],
])('an answer from %s changes nothing', async (_case, action, query) => {
  const [old] = await after(() => portfolio().reload('visit'));
  const [recent] = await after(action);
  expect(recent?.query).toMatchObject(query);
  await recent?.answer('n');
  await old?.answer('a', 'b');
  expect(listed()).toEqual(['n']);
});

it('a filter that was given up does not come back', async () => {
  const [failed] = await after(() => portfolio().selectFilter('failed'));
  const [all] = await after(() => portfolio().selectTab(0));
  await all?.answer('a', 'n');
  await failed?.answer('b');
  expect(listed()).toEqual(['a', 'n']);
});

it.each([
  ['another user', () => signIn('ben')],
  ['nobody', () => signIn('')],
  ['other categories', () => useTouristModeStore.getState().setCloud(true)],
])('nothing of the lists is left for %s', async (_case, change) => {
  const [running] = await after(portfolio().loadMore);
  portfolio().toggleEditing();
  portfolio().toggleSelected('a');
  change();
  await running?.answer('d');
  expect(portfolio()).toMatchObject({ lists: {}, isEditing: false, selectedIds: [] });
});

it.each([
  ['comes back from a work', () => usePortfolioStore.setState({ isWorkOpen: true }), 0],
  ['comes from elsewhere', () => {}, 1],
  ['comes while the list loads', () => portfolio().reload('visit'), 0],
])('a user who %s', async (_case, before, loads) => {
  await after(before);
  expect(await after(portfolio().enter)).toHaveLength(loads);
});

it('a deleted work is gone from every list at once', async () => {
  const [other] = await after(() => portfolio().selectTab(2));
  await other?.answer('a', 'x');
  portfolio().forgetWorks(({ task_id }) => task_id === 'a');
  expect(listed()).toEqual(['x']);
  const [reload] = await after(() => portfolio().selectTab(0));
  expect(listed()).toEqual(['b', 'c']);
  // Its later pages begin elsewhere now.
  expect(reload?.query.page).toBe(1);
});

it('a selection keeps only what the list still shows', async () => {
  portfolio().toggleEditing();
  portfolio().toggleAllSelected();
  expect(portfolio().selectedIds).toEqual(['a', 'b', 'c']);
  const [failed] = await after(() => portfolio().selectFilter('failed'));
  await failed?.answer('b', 'd');
  expect(portfolio()).toMatchObject({ isEditing: true, selectedIds: ['b'] });
  portfolio().selectTab(1);
  expect(portfolio()).toMatchObject({ isEditing: false, selectedIds: [] });
});

it('a failed start empties the list, a failed page only ends it', async () => {
  const [more] = await after(portfolio().loadMore);
  await more?.fail();
  expect(listed()).toHaveLength(3);
  expect(await after(portfolio().loadMore)).toEqual([]);
  const [start] = await after(() => portfolio().reload('pull'));
  await start?.fail();
  expect(getActiveList(portfolio())).toMatchObject({ outcome: 'failed', items: [] });
  expect(await after(portfolio().enter)).toHaveLength(1);
});
