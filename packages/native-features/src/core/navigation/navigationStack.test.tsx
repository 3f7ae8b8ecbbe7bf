/*
 * Runs a real router with tabs, a group and pages outside of groups, and follows one session
 * through it. Each navigation is awaited inside act, so the router's state has settled before it
 * is read. The steps build on each other: the page keys taken along the way are compared with
 * later states.
 */
import { act } from '@testing-library/react-native';
import { router, Stack, useLocalSearchParams, useNavigationContainerRef } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { closePages, getPagesInFront, getReturnState, isInFront, isOpen, listOpenPages } from './navigationStack';

let container: ReturnType<typeof useNavigationContainerRef>;

function Root() {
  container = useNavigationContainerRef();
  return <Stack />;
}
const Workbench = () => <Text>{JSON.stringify(useLocalSearchParams())}</Text>;
/**
 * The leading slash matches the paths of listOpenPages; it is cut off where the route is declared.
 */
const WORKBENCH = '/(videoClip)/hight-mix';

it('lists the open pages after pages were opened, returned to and closed', async () => {
  await renderRouter({
    _layout: Root,
    '(tabs)/_layout': () => (
      <Tabs>
        <Tabs.Screen name="index" />
        <Tabs.Screen name="mine" />
      </Tabs>
    ),
    '(tabs)/index': () => null,
    '(tabs)/mine': () => null,
    '(videoClip)/_layout': () => <Stack />,
    [WORKBENCH.slice(1)]: Workbench,
    '(videoClip)/guide': () => null,
    'orvo-webview': () => <Text>search</Text>,
    link: () => null,
  });
  const listPaths = () => listOpenPages().map(({ path }) => path);
  const findReturnState = (page: string) => getReturnState(container.getRootState(), page, { name: 'B' });

  // The last key is the page's own; those before it belong to the groups around it.
  const home = getPagesInFront().at(-1);
  await act(async () => router.navigate('/mine'));
  expect(listPaths()).toEqual(['/(tabs)/mine']);
  // The other tab is now selected, so home is not listed among the pages in front, but its route
  // is still in the tab state, where isOpen finds it.
  expect([isInFront(home), isOpen(home)]).toEqual([false, true]);
  expect(findReturnState(WORKBENCH)).toBeNull();

  await act(async () => router.push(`${WORKBENCH}?name=A&kind=1` as never));
  const workbench = getPagesInFront().at(-1);
  await act(async () => router.push('/(videoClip)/guide' as never));
  await act(async () => router.push('/orvo-webview'));
  expect(listPaths()).toEqual(['/(tabs)/mine', WORKBENCH, '/(videoClip)/guide', '/orvo-webview']);
  expect(screen.getByText('search')).toBeVisible();
  // This path was never opened, so there is nothing to return to.
  expect(findReturnState('/(videoClip)/original-pre')).toBeNull();

  // The new parameters are laid over the old ones: name changes from A to B, and kind stays 1.
  const state = findReturnState(WORKBENCH);
  await act(async () => state && container.reset(state));
  expect(screen.getByText('{"name":"B","kind":"1"}')).toBeVisible();
  // The same key shows that the open page was kept and not replaced by a new one.
  expect(getPagesInFront().at(-1)).toBe(workbench);
  await act(async () => router.back());
  expect(listPaths()).toEqual(['/(tabs)/mine']);
  expect(isOpen(workbench)).toBe(false);

  // Closes pages below another one, with and without a group, and removes the empty group.
  const pages: string[] = [];
  for (const page of [WORKBENCH, '/(videoClip)/guide', '/orvo-webview', '/link'] as never[]) {
    await act(async () => router.push(page));
    pages.push(getPagesInFront().at(-1) ?? '');
  }
  // Closes the first three and leaves the link page in front. The first two share a group, which
  // is removed with them, so a single "back" then reaches the tabs.
  await act(async () => closePages(new Set(pages.slice(0, 3))));
  expect(listPaths()).toEqual(['/(tabs)/mine', '/link']);
  await act(async () => router.back());
  expect(listPaths()).toEqual(['/(tabs)/mine']);
});
