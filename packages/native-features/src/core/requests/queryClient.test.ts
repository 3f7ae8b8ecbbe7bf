import { focusManager, QueryObserver } from '@tanstack/react-query';
import { queryClient, resetQueries } from './queryClient';

jest.useFakeTimers();
beforeAll(() => queryClient.mount());
afterAll(() => queryClient.unmount());
const flush = () => jest.advanceTimersByTimeAsync(10);
afterEach(() => queryClient.clear());

/** The first request loads data for a guest. The next one loads data for a user, and takes a second. */
function createQuery(loadForGuest: () => Promise<string>, isPublic: boolean) {
  const loadForUser = () => new Promise<string>((resolve) => setTimeout(resolve, 1000, 'user'));
  return new QueryObserver(queryClient, {
    queryKey: ['query'],
    queryFn: jest.fn(loadForUser).mockImplementationOnce(loadForGuest),
    meta: { isPublic },
    staleTime: Number.POSITIVE_INFINITY,
  });
}
const succeed = async () => 'guest';
const fail = () => Promise.reject(new Error('offline'));

it.each([
  ['keeps public data', succeed, true, { data: 'guest', status: 'success' }],
  ['removes other data', succeed, false, { data: undefined, status: 'pending' }],
  ['removes an error', fail, true, { data: undefined, status: 'pending' }],
])('%s while a login reloads it', async (_case, loadForGuest, isPublic, expected) => {
  const query = createQuery(loadForGuest, isPublic);
  query.subscribe(() => {});
  await flush();
  resetQueries();
  expect(query.getCurrentResult()).toMatchObject(expected);
  await flush();
  expect(query.getCurrentResult()).toMatchObject({ ...expected, isFetching: true });
  await jest.advanceTimersByTimeAsync(1000);
  expect(query.getCurrentResult()).toMatchObject({ data: 'user', status: 'success' });
});

it('after a login, reloads public data when the next page shows it', async () => {
  const query = createQuery(succeed, true);
  const closePage = query.subscribe(() => {});
  await flush();
  closePage();
  resetQueries();
  await flush();
  query.subscribe(() => {});
  expect(query.getCurrentResult()).toMatchObject({ data: 'guest', isFetching: true });
});

it.each([
  ['reloads', 'public data after an hour', true, 60, 2],
  ['does not reload', 'public data after a minute', true, 1, 1],
  ['does not reload', 'other data', false, 60, 1],
])('%s %s in another app', async (_outcome, _case, isPublic, minutes, requestCount) => {
  const query = createQuery(succeed, isPublic);
  query.subscribe(() => {});
  await flush();
  focusManager.setFocused(false);
  await jest.advanceTimersByTimeAsync(minutes * 60_000);
  focusManager.setFocused(true);
  await flush();
  expect(query.options.queryFn).toHaveBeenCalledTimes(requestCount);
});
