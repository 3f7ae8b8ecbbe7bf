import { act, renderHook } from '@testing-library/react-native';
import type { HomeConfig } from '../core/api/systemApi';
import { configure } from '../core/config';
import type { HostConfig } from '../core/config.types';
import { HomeConfigStorageEvent } from '../core/kept/homeConfig';
import { GuideVideoStorageEvent } from '../core/kept/keyValueStores';
import { DEFAULT_HOME_CONFIG } from './defaultHomeConfig';
import { useHomeConfig } from './useHomeConfig';

type Answer = Partial<HomeConfig> | null;

/** The service answers when the test says so; null is a failure. */
const waiting: ((answer: Answer) => void)[] = [];
const answer = (data: Answer) => act(async () => waiting.shift()?.(data));
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  HomeConfigStorageEvent.clearConfig();
  configure({
    getHost: async () => ({ apiHost: '' }) as HostConfig,
    httpGet: () =>
      new Promise((resolve, reject) => {
        waiting.push((data) => (data ? resolve({ code: 200, data }) : reject(new Error('offline'))));
      }),
  });
});

const stored = (version: string) => ({ ...DEFAULT_HOME_CONFIG, homepage_version: version });
const tabs = (...names: string[]) =>
  names.map((tab_name, tab_id) => ({
    ...DEFAULT_HOME_CONFIG.tab_items[0],
    tab_id,
    tab_name,
  })) as HomeConfig['tab_items'];

it('follows an answer that comes in time, and keeps it for the tools too', async () => {
  HomeConfigStorageEvent.setConfig(stored('TEST_A'));
  const { result } = await renderHook(useHomeConfig);
  expect(result.current).toMatchObject({ isReady: false, isLoading: true, homepageVersion: 'TEST_A' });
  const config = { homepage_version: 'TEST_B', tab_items: tabs('新标签'), text_char_limit: 9 };
  await answer(config);
  expect(result.current).toMatchObject({ isReady: true, isRemoteLoaded: true, homepageVersion: 'TEST_B' });
  expect(result.current.config.common_tools).toEqual(DEFAULT_HOME_CONFIG.common_tools);
  expect(result.current.getTabConfig('新标签')).toBeDefined();
  expect(HomeConfigStorageEvent.getConfig()).toEqual(config);
  expect(GuideVideoStorageEvent.getString('guideVideo')).toEqual(config);
});

it('shows the stored home after a second; a late answer brings new tabs and counts at the next start', async () => {
  HomeConfigStorageEvent.setConfig(stored('TEST_A'));
  const { result } = await renderHook(useHomeConfig);
  await pass(1000);
  expect(result.current).toMatchObject({ isReady: true, isRemoteLoaded: false, homepageVersion: 'TEST_A' });
  await answer({ homepage_version: 'TEST_B', tab_items: tabs('新标签') });
  expect(result.current).toMatchObject({ isRemoteLoaded: true, homepageVersion: 'TEST_A' });
  expect(result.current.getTabConfig('新标签')).toBeDefined();
  expect((await renderHook(useHomeConfig)).result.current.homepageVersion).toBe('TEST_B');
  await answer(null);
});

it('asks one time for screens that open together', async () => {
  const first = await renderHook(useHomeConfig);
  const second = await renderHook(useHomeConfig);
  expect(waiting).toHaveLength(1);
  await answer({ homepage_version: 'TEST_A' });
  expect([first, second].map(({ result }) => result.current.homepageVersion)).toEqual(['TEST_A', 'TEST_A']);
});

it.each([
  ['nothing for its tabs', { tab_items: [null] }],
  ['a record for its tabs', { tab_items: {}, common_tools: null }],
  ['nothing at all', {}],
])('shows the built-in tabs, now and at the next start, when the service sends %s', async (_case, odd) => {
  for (const _start of ['first', 'second']) {
    const { result } = await renderHook(useHomeConfig);
    await answer(odd as Answer);
    expect(result.current.config).toEqual(DEFAULT_HOME_CONFIG);
  }
});

it.each([
  ['nothing at all', {}],
  ['no tabs', { homepage_version: 'TEST_A', tab_items: [] }],
])('keeps the stored tabs, now and at the next start, when the service sends %s', async (_case, odd) => {
  HomeConfigStorageEvent.setConfig({ ...stored('TEST_A'), tab_items: tabs('新标签') });
  for (const _start of ['first', 'second']) {
    const { result } = await renderHook(useHomeConfig);
    await answer(odd);
    expect(result.current.getTabConfig('新标签')).toBeDefined();
  }
});

it('starts with the built-in home when nothing can be read or loaded', async () => {
  HomeConfigStorageEvent.setConfig('damaged' as unknown as HomeConfig);
  const { result } = await renderHook(useHomeConfig);
  await answer(null);
  expect(result.current).toMatchObject({ isReady: true, isRemoteLoaded: true, homepageVersion: 'DEFAULT' });
  expect(result.current.config).toEqual(DEFAULT_HOME_CONFIG);
});

it('does not let a late first answer undo a refresh', async () => {
  const { result } = await renderHook(useHomeConfig);
  await pass(1000);
  await act(async () => void result.current.refresh());
  const [late] = waiting.splice(0, 1);
  await answer({ homepage_version: 'TEST_A', tab_items: tabs('新') });
  await act(async () => late?.({ tab_items: tabs('旧') }));
  expect(result.current.getTabConfig('新')).toBeDefined();
  expect(result.current.homepageVersion).toBe('TEST_A');
});
