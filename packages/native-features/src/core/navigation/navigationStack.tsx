// biome-ignore-all lint/style/noRestrictedImports: only this module uses the router's internals
import { navigationRef } from 'expo-router/build/global-state/navigationRef';
import { LocalRouteParamsContext, Route, useRouteNode } from 'expo-router/build/Route';
import { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';
import { NavigationRouteContext } from 'expo-router/build/react-navigation/core/NavigationProvider';
import { IsFocusedContext } from 'expo-router/build/react-navigation/core/useIsFocused';
import { createContext, type ReactNode, use, useSyncExternalStore } from 'react';

// Which pages are open, and which one is in front. All uses of the router's internals are here, as a new version may
// move them. A `page` is the key of the page's route.

/** Parameters that are undefined are left out. */
export type PageParams = { [name: string]: number | string | undefined };

export type OpenPage = {
  key: string;
  /** The keys of the groups around the page, outermost first, then its own. */
  keys: readonly string[];
  /** Without parameters: "/(shop)/ai-shop". */
  path: string;
  params?: PageParams;
};

type OpenRoute = { key?: string; name: string; params?: object; state?: NavigationState };
/** The router's state of a group of pages. */
export type NavigationState = { type?: string; stale?: boolean; index?: number; routes: readonly OpenRoute[] };

/** Name of the router's own route around all pages. */
const ROOT = '__root';
const toPath = ({ name }: OpenRoute, groupPath: string) => (name === ROOT ? groupPath : `${groupPath}/${name}`);

const listPages = (
  { type, index = 0, routes }: NavigationState,
  groupKeys: readonly string[] = [],
  groupPath = '',
): OpenPage[] =>
  // Only the selected tab is visible.
  (type === 'tab' ? routes.slice(index, index + 1) : routes).flatMap((route) => {
    const { key = '', params, state } = route;
    const path = toPath(route, groupPath);
    const keys = key ? [...groupKeys, key] : groupKeys;
    return state ? listPages(state, keys, path) : [{ key, keys, path, params: params as PageParams }];
  });

/** A new object after each change. Undefined while the app starts. */
export const getNavigationState = () => navigationRef.current?.getRootState() as NavigationState | undefined;

/** From bottom to top, so the page in front is the last one. */
export const listOpenPages = (state = getNavigationState()) => (state ? listPages(state) : []);
export const getPageInFront = (state = getNavigationState()) => listOpenPages(state).at(-1);

/** The keys of the groups around the page in front, outermost first, then its own. */
export const getPagesInFront = (state = getNavigationState()) => getPageInFront(state)?.keys ?? [];

export const subscribeToNavigation = (listener: () => void) => navigationRef.addListener('state', listener);

export const usePagesInFront = () => getPagesInFront(useSyncExternalStore(subscribeToNavigation, getNavigationState));

/** Also true if `page` is undefined, and while the app starts. */
export const isInFront = (page: string | undefined, pagesInFront = getPagesInFront()) =>
  page === undefined || pagesInFront.length === 0 || pagesInFront.includes(page);

const containsPage = (page: string, group?: NavigationState): boolean =>
  group?.routes.some(({ key, state }) => key === page || containsPage(page, state)) ?? false;

/** Also true for a covered page, if `page` is undefined, and while the app starts. */
export const isOpen = (page: string | undefined) =>
  page === undefined || getNavigationState() === undefined || containsPage(page, getNavigationState());

/**
 * The router's state after a return to an open page, which gets further parameters while all pages above it close. Null
 * if the page is not open.
 */
export function getReturnState<State extends NavigationState>(
  state: State,
  pagePath: string,
  params: object,
  groupPath = '',
): State | null {
  for (const [index, route] of [...state.routes.entries()].reverse()) {
    const path = toPath(route, groupPath);
    const inner = route.state?.stale === false ? getReturnState(route.state, pagePath, params, path) : null;
    const isPage = !route.state && path === pagePath;
    if (!inner && !isPage) continue;
    const top = isPage ? { ...route, params: { ...route.params, ...params } } : { ...route, state: inner };
    return { ...state, index, routes: [...state.routes.slice(0, index), top] };
  }
  return null;
}

const isStack = ({ type = 'stack' }: NavigationState) => type === 'stack';

/** Also removes groups that no longer contain a page. Tabs always stay. */
function removePages(state: NavigationState, pages: ReadonlySet<string>): NavigationState {
  const routes = state.routes.flatMap((route) => {
    const inner = route.state && removePages(route.state, pages);
    if (inner?.routes.length) return [{ ...route, state: inner }];
    return isStack(state) && (inner || pages.has(route.key ?? '')) ? [] : [route];
  });
  return { ...state, routes, index: isStack(state) ? routes.length - 1 : state.index };
}

/** Closes only these pages, even below others. Returns false, and closes none, if no other page is open. */
export function closePages(pages: ReadonlySet<string>) {
  const state = getNavigationState();
  const remaining = state && removePages(state, pages);
  if (!remaining?.routes.length) return false;
  navigationRef.current?.reset(remaining as never);
  return true;
}

/** The key of the page that opened a sheet or dialog, as these are rendered outside of the page. */
export const PageKeyContext = createContext<string | undefined>(undefined);

/** The route of the page that a component belongs to. */
export const usePageRoute = () => use(NavigationRouteContext);

/** The page that a component belongs to. */
export function usePageKey() {
  const route = usePageRoute();
  return use(PageKeyContext) ?? route?.key;
}

/** Whether the component's page is in front. Already true while the pages above it are closing. */
export function useIsInFront() {
  const page = usePageKey();
  return useSyncExternalStore(subscribeToNavigation, () => isInFront(page));
}

/** Like `useIsInFront`, but false until the pages above have closed. */
export const useIsPageFocused = () => use(IsFocusedContext) ?? true;

/** Undefined outside of a page, where the router's own hook throws. */
export const usePageNavigation = () => use(NavigationContext);

/**
 * Returns a function that wraps elements which are rendered outside of the page, so that the router's hooks work in
 * them as in the calling component.
 */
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
