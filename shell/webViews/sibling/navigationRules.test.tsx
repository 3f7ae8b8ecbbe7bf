import { act } from '@testing-library/react-native';
import { router, Stack, useLocalSearchParams, useNavigationContainerRef } from 'expo-router';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { getDramaWorkbenchReturnState, getPageType, resolveOrvoH5Navigation } from './navigationRules';

const PAGES = 'https://pages.test/s/index.html';

it.each([
  [`${PAGES}#/login?from=shop`, true, 'ignore'],
  [`${PAGES}#/login/phone`, false, 'native-login'],
  ['#/login', false, 'native-login'],
  [`${PAGES}#/loginHistory`, false, 'webview'],
  [`${PAGES}?next=/login`, false, 'webview'],
])('%s, signed in: %s, opens %s', (url, loggedIn, expected) => {
  expect(resolveOrvoH5Navigation(url, loggedIn)).toBe(expected);
});

it.each([
  [`${PAGES}#/playDetail?id=1`, 'video'],
  [`${PAGES}#playWxDetail`, 'video'],
  [`${PAGES}#/draw`, 'list'],
  [`${PAGES}#/playDetail?next=/goods-detail`, 'shopProductDetail'],
  [PAGES, 'text'],
])('%s looks like %s', (url, expected) => {
  expect(getPageType(url)).toBe(expected);
});

const WORKBENCH = '/(videoClip)/hight-mix';
let container: ReturnType<typeof useNavigationContainerRef>;

function Root() {
  container = useNavigationContainerRef();
  return <Stack />;
}
const Workbench = () => <Text>{JSON.stringify(useLocalSearchParams())}</Text>;

it('brings an open workbench back with the new drama, whatever was opened above it', async () => {
  await renderRouter({
    _layout: Root,
    index: () => null,
    '(videoClip)/_layout': () => <Stack />,
    [WORKBENCH.slice(1)]: Workbench,
    '(videoClip)/guide': () => null,
    'orvo-webview': () => <Text>search</Text>,
  });
  const find = (path: string) => getDramaWorkbenchReturnState(container.getRootState(), path, { name: 'B' });
  expect(find(WORKBENCH)).toBeNull();

  await act(async () => router.push(`${WORKBENCH}?name=A&kind=1` as never));
  await act(async () => router.push('/(videoClip)/guide' as never));
  await act(async () => router.push('/orvo-webview'));
  expect(screen.getByText('search')).toBeVisible();
  expect(find('/(videoClip)/original-pre')).toBeNull();
  expect(find('/(videoClip)/guide')).toBeNull();

  const state = find(WORKBENCH);
  await act(async () => state && container.reset(state));
  expect(screen.getByText('{"name":"B","kind":"1"}')).toBeVisible();
  expect(screen.queryByText('search')).toBeNull();
  await act(async () => router.back());
  expect(router.canGoBack()).toBe(false);
});
