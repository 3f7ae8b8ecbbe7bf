import { act, renderHook } from '@testing-library/react-native';
import { App } from '../../../../test/app';
import type { HomeConfig } from '../core/api/systemApi';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { queryClient, resetQueries } from '../core/requests/queryClient';
import { getCommonInfo } from '../core/storage/commonInfo';
import { GuideVideoStorage, GuideVideoStorageEvent } from '../core/storage/keyValueStores';
import { DEFAULT_HOME_CONFIG } from './defaultHomeConfig';
import { useHomeChoice, useHomeConfig } from './useHomeConfig';

type Answer = Partial<HomeConfig> | null;

/** The service answers when the test says so; null is a failure. */
const waiting: ((answer: Answer) => void)[] = [];
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
async function answer(data: Answer) {
  await act(async () => waiting.shift()?.(data));
  await pass(0);
}

beforeEach(() => {
  jest.useFakeTimers();
  GuideVideoStorage.delete('guideVideo');
  configure({
    getHost: async () => ({ apiHost: '' }) as HostConfig,
    httpGet: () =>
      new Promise((resolve, reject) => {
        waiting.push((data) => (data ? resolve({ code: 200, data }) : reject(new Error('offline'))));
      }),
  });
});
afterEach(() => queryClient.clear());

const store = (config: object) => GuideVideoStorageEvent.setString('guideVideo', config);
const tabs = (...names: string[]) =>
  names.map((tab_name, tab_id) => ({
    ...DEFAULT_HOME_CONFIG.tab_items[0],
    tab_id,
    tab_name,
  })) as HomeConfig['tab_items'];

const drawn: unknown[] = [];
function useHome() {
  const home = useHomeConfig();
  const choice = useHomeChoice(home);
  const tabNames = home.config.tab_items.map(({ tab_name }) => tab_name);
  drawn.push([tabNames, choice, home.isLoaded]);
  return { ...home, choice, tabNames };
}
/** A start of the app, or a further screen of it. */
const open = async () => (await renderHook(useHome, { wrapper: App })).result;

it('follows an answer that comes in time, and keeps it for the tools too', async () => {
  store({ homepage_version: 'TEST_A' });
  const home = await open();
  expect(home.current).toMatchObject({ choice: 'tabbed', isLoaded: false });
  const config = { homepage_version: 'TEST_B', tab_items: tabs('新标签'), text_char_limit: 9 };
  await answer(config);
  expect(home.current).toMatchObject({ choice: 'aggregated', isLoaded: true, tabNames: ['新标签'] });
  expect(home.current.config.common_tools).toEqual(DEFAULT_HOME_CONFIG.common_tools);
  expect(getCommonInfo()).toEqual(config);
});

it('shows the stored home after a second; a late answer brings new tabs and counts at the next start', async () => {
  store({ homepage_version: 'TEST_A' });
  const home = await open();
  await pass(1000);
  await answer({ homepage_version: 'TEST_B', tab_items: tabs('新标签') });
  expect(home.current).toMatchObject({ choice: 'tabbed', isLoaded: true, tabNames: ['新标签'] });
  expect((await open()).current.choice).toBe('aggregated');
  await answer(null);
});

it('asks one time for screens that open together', async () => {
  const screens = [await open(), await open()];
  expect(waiting).toHaveLength(1);
  await answer({ homepage_version: 'TEST_A' });
  expect(screens.map(({ current }) => current.choice)).toEqual(['tabbed', 'tabbed']);
});

it.each([
  ['nothing for its tabs', { tab_items: [null] }],
  ['a record for its tabs', { tab_items: {}, common_tools: null }],
  ['nothing at all', {}],
])('shows the built-in tabs, now and at the next start, when the service sends %s', async (_case, odd) => {
  for (const _start of ['first', 'second']) {
    const home = await open();
    await answer(odd as Answer);
    expect(home.current.config).toEqual(DEFAULT_HOME_CONFIG);
    queryClient.clear();
  }
});

it.each([
  ['nothing at all', {}],
  ['no tabs', { homepage_version: 'TEST_A', tab_items: [] }],
])('keeps the stored tabs, now and at the next start, when the service sends %s', async (_case, odd) => {
  store({ homepage_version: 'TEST_A', tab_items: tabs('新标签') });
  for (const _start of ['first', 'second']) {
    const home = await open();
    await answer(odd);
    expect(home.current.tabNames).toEqual(['新标签']);
    queryClient.clear();
  }
});

it('waits at the very first start, and takes the built-in home when nothing can be read or loaded', async () => {
  GuideVideoStorage.set('guideVideo', 'damaged');
  const home = await open();
  expect(home.current.choice).toBeUndefined();
  await answer(null);
  expect(home.current).toMatchObject({ choice: 'aggregated', isLoaded: true, config: DEFAULT_HOME_CONFIG });
});

it('stays as it is while it loads for another user', async () => {
  await open();
  await answer({ homepage_version: 'TEST_A', tab_items: tabs('新标签') });
  drawn.length = 0;
  await act(async () => resetQueries());
  await pass(0);
  await answer(null);
  expect(new Set(drawn.map((screen) => JSON.stringify(screen)))).toEqual(new Set(['[["新标签"],"tabbed",true]']));
});
