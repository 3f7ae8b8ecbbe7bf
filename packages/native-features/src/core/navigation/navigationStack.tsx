// biome-ignore-all lint/style/noRestrictedImports: this is the module that knows them
import { navigationRef } from 'expo-router/build/global-state/navigationRef';
import { LocalRouteParamsContext, Route, useRouteNode } from 'expo-router/build/Route';
import { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';
import { NavigationRouteContext } from 'expo-router/build/react-navigation/core/NavigationProvider';
import { IsFocusedContext } from 'expo-router/build/react-navigation/core/useIsFocused';
import { createContext, type ReactNode, use, useSyncExternalStore } from 'react';

// Which pages are open, and which one is in front. No other module knows the router's insides: its next version may
// have them elsewhere.

/** A parameter without a value is left out. */
export type PageParams = { [name: string]: number | string | undefined };

export type OpenPage = {
  key: string;
  /** Those of the groups around it, outermost first, then its own. */
  keys: readonly string[];
  /** Without parameters: "/(shop)/ai-shop". */
  address: string;
  params?: PageParams;
};

type OpenRoute = { key?: string; name: string; params?: object; state?: NavigationState };
/** What the router keeps of a group of pages. */
export type NavigationState = { type?: string; stale?: boolean; index?: number; routes: readonly OpenRoute[] };

/** The router's own frame around all pages. */
const ROOT = '__root';
const toAddress = ({ name }: OpenRoute, group: string) => (name === ROOT ? group : `${group}/${name}`);

const listPages = (
  { type, index = 0, routes }: NavigationState,
  groups: readonly string[] = [],
  group = '',
): OpenPage[] =>
  // Of tabs only one shows.
  (type === 'tab' ? routes.slice(index, index + 1) : routes).flatMap((route) => {
    const { key = '', params, state } = route;
    const address = toAddress(route, group);
    const keys = key ? [...groups, key] : groups;
    return state ? listPages(state, keys, address) : [{ key, keys, address, params: params as PageParams }];
  });

/** Another object after each change. Undefined while the app starts. */
export const getNavigationState = () => navigationRef.current?.getRootState() as NavigationState | undefined;

/** The pages that lie above each other, the one in front last. */
export const listOpenPages = (state = getNavigationState()) => (state ? listPages(state) : []);
export const getPageInFront = (state = getNavigationState()) => listOpenPages(state).at(-1);

/** The groups around the page in front, outermost first, then the page itself. */
export const getPagesInFront = (state = getNavigationState()) => getPageInFront(state)?.keys ?? [];

export const subscribeToNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

export const usePagesInFront = () => getPagesInFront(useSyncExternalStore(subscribeToNavigation, getNavigationState));

/** What belongs to no page is always in front. While the app starts, nothing covers anything. */
export const isInFront = (page: string | undefined, pagesInFront = getPagesInFront()) =>
  page === undefined || pagesInFront.length === 0 || pagesInFront.includes(page);

const hasPage = (page: string, level?: NavigationState): boolean =>
  level?.routes.some(({ key, state }) => key === page || hasPage(page, state)) ?? false;

/** The user has not left it, though others may lie above it. What belongs to no page stays open. */
export const isOpen = (page: string | undefined) =>
  page === undefined || getNavigationState() === undefined || hasPage(page, getNavigationState());

/**
 * What the router has to show so that a page that is open below comes back with further parameters, and all above it is
 * closed at once. Null when it is not open.
 */
export function getReturnState<State extends NavigationState>(
  state: State,
  page: string,
  params: object,
  group = '',
): State | null {
  for (const [index, route] of [...state.routes.entries()].reverse()) {
    const address = toAddress(route, group);
    const inner = route.state?.stale === false ? getReturnState(route.state, page, params, address) : null;
    const isPage = !route.state && address === page;
    if (!inner && !isPage) continue;
    const shown = isPage ? { ...route, params: { ...route.params, ...params } } : { ...route, state: inner };
    return { ...state, index, routes: [...state.routes.slice(0, index), shown] };
  }
  return null;
}

const isStack = ({ type = 'stack' }: NavigationState) => type === 'stack';

/** A group goes with its last page. Tabs stay: theirs are always there. */
function leaveOut(state: NavigationState, pages: ReadonlySet<string>): NavigationState {
  const routes = state.routes.flatMap((route) => {
    const inner = route.state && leaveOut(route.state, pages);
    if (inner?.routes.length) return [{ ...route, state: inner }];
    return isStack(state) && (inner || pages.has(route.key ?? '')) ? [] : [route];
  });
  return { ...state, routes, index: isStack(state) ? routes.length - 1 : state.index };
}

/** Closes pages wherever they lie, and no others. False when nothing else is open. */
export function closePages(pages: ReadonlySet<string>) {
  const state = getNavigationState();
  const rest = state && leaveOut(state, pages);
  if (!rest?.routes.length) return false;
  navigationRef.current?.reset(rest as never);
  return true;
}

/** For elements that are drawn elsewhere than on their page. */
export const OwnPage = createContext<string | undefined>(undefined);

/** The route of the page that a component belongs to. */
export const useOwnRoute = () => use(NavigationRouteContext);

/** The page that a component belongs to. */
export function useOwnPage() {
  const route = useOwnRoute();
  return use(OwnPage) ?? route?.key;
}

/** Whether the component's page is in front, also while others slide away above it. */
export function useIsInFront() {
  const page = useOwnPage();
  return useSyncExternalStore(subscribeToNavigation, () => isInFront(page));
}

/** The same, but a page is in front only once the others have gone. */
export const useIsPageFocused = () => use(IsFocusedContext) ?? true;

/** Absent for what belongs to no page, where the router's own hook would throw. */
export const useOwnNavigation = () => use(NavigationContext);

/** Reads what the router's hooks know at this place, and gives it to elements that are drawn elsewhere. */
export function useRouterContexts() {
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const isFocused = use(IsFocusedContext);
  const params = use(LocalRouteParamsContext);
  const node = useRouteNode();
  return (children: ReactNode) => (
    <NavigationContext value={navigation}>
      <NavigationRouteContext value={route}>
        <IsFocusedContext value={isFocused}>
          {node ? (
            <Route node={node} params={params}>
              {children}
            </Route>
          ) : (
            children
          )}
        </IsFocusedContext>
      </NavigationRouteContext>
    </NavigationContext>
  );
}
