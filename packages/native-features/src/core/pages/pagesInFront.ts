import { navigationRef } from 'expo-router/build/global-state/navigationRef';
import { NavigationRouteContext } from 'expo-router/build/react-navigation/core/NavigationProvider';
import { createContext, use, useSyncExternalStore } from 'react';

type Level = { index?: number; routes: readonly { key?: string; state?: Level }[] };

const readKeys = (level?: Level): readonly string[] => {
  const route = level?.routes[level.index ?? 0];
  return route?.key ? [route.key, ...readKeys(route.state)] : [];
};
const getState = () => navigationRef.current?.getRootState();

/** The groups around the page in front, outermost first, then the page itself. */
export const getPagesInFront = () => readKeys(getState());

export const watchPages = (listener: () => void) => navigationRef.addListener('state', listener);

export const usePagesInFront = () => readKeys(useSyncExternalStore(watchPages, getState));

/** What belongs to no page is always in front. While the app starts, nothing covers anything. */
export const isInFront = (page: string | undefined, pagesInFront = getPagesInFront()) =>
  page === undefined || pagesInFront.length === 0 || pagesInFront.includes(page);

const hasPage = (page: string, level?: Level): boolean =>
  level?.routes.some(({ key, state }) => key === page || hasPage(page, state)) ?? false;

/** The user has not left it, though others may lie above it. What belongs to no page stays open. */
export const isOpen = (page: string | undefined) =>
  page === undefined || getState() === undefined || hasPage(page, getState());

/** For elements that are drawn elsewhere than on their page. */
export const OwnPage = createContext<string | undefined>(undefined);

/** The page that a component belongs to. */
export function useOwnPage() {
  const route = use(NavigationRouteContext);
  return use(OwnPage) ?? route?.key;
}

/** Whether the component's page is in front, also while others slide away above it. */
export function useIsInFront() {
  const page = useOwnPage();
  return useSyncExternalStore(watchPages, () => isInFront(page));
}
