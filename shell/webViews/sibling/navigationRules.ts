import type { PageAddress } from 'native-features/src/core/pages/builtPages';
import { isRecord } from 'native-features/src/core/values/records';

export type PageType = 'video' | 'list' | 'taskDetail' | 'shopProductDetail' | 'text';

/** What an address contains that leads to a page of the type. The last type that fits counts. */
const PAGE_MARKS: [PageType, string[]][] = [
  [
    'video',
    [
      ...['/playDetail', '/bookStarDetail', '/bookDetail', '/playWxDetail', '#playWxDetail', '/playStarDetail'],
      ...['#playStarDetail', '#bookStarDetail', '/indexGameTaskStar', '#indexGameTaskStar', '/osTaskDetail'],
      ...['/fTVTaskdetail', '/playKuaiStarDetail'],
    ],
  ],
  ['list', ['/notification', '/homeIncome', '/draw']],
  [
    'taskDetail',
    [
      ...['/incomeTaskDetail', '/incomeVideoDetail', '/incomeBookTaskDetail', '/incomeGameTaskDetail'],
      ...['/incomeBookVideoDetail', '/incomeGameVideoDetail', '/playTeamTaskDetail', '/playMemberTaskDetail'],
      ...['/playMemberVideoDetail', '/bookTeamTaskDetail', '/bookMemberTaskDetail', '/bookMemberVideoDetail'],
      ...['/gameTeamTaskDetail', '/gameMemberTaskDetail', '/gameMemberVideoDetail'],
    ],
  ],
  ['shopProductDetail', ['/goods-detail']],
];

export const getPageType = (url: string): PageType =>
  PAGE_MARKS.findLast(([, marks]) => marks.some((mark) => url.includes(mark)))?.[0] ?? 'text';

export const isShopIndexUrl = (url: string) => url.includes('s/shop/index.html#/pages/index/index');

const LOGIN = /^#\/login([/?]|$)/;

const fragmentOf = (url: string) => (URL.canParse(url) ? new URL(url).hash : (/#.*$/s.exec(url)?.[0] ?? ''));

/** The app has a login page of its own, which somebody who is signed in does not need. */
export function resolveOrvoH5Navigation(url: string, loggedIn: boolean) {
  if (!LOGIN.test(fragmentOf(url))) return 'webview';
  return loggedIn ? 'ignore' : 'native-login';
}

const WORKBENCHES: PageAddress[] = ['/(videoClip)/hight-mix', '/(videoClip)/original-pre', '/(oversea)/high-mix'];

export const isDramaWorkbenchPath = (path: string) => WORKBENCHES.some((workbench) => workbench === path);

/** What the router keeps of a navigator, as far as it matters here. */
type Level = { routes: readonly Route[]; index?: number; stale?: boolean };
type Route = { name: string; params?: object; state?: Level };

/** Goes from the route in front down to the first. The first one that changes comes to the front. */
function bringForward<State extends Level>(state: State, change: (route: Route) => Route | null): State | null {
  for (let index = state.index ?? state.routes.length - 1; index >= 0; index -= 1) {
    const route = state.routes[index];
    const changed = route && change(route);
    if (changed) return { ...state, index, routes: [...state.routes.slice(0, index), changed] };
  }
  return null;
}

/** The navigation that shows an open workbench again, with the new parameters. Null when none is open. */
export function getDramaWorkbenchReturnState<State extends Level>(
  rootState: State,
  path: string,
  params: Record<string, unknown>,
): State | null {
  if (!isDramaWorkbenchPath(path)) return null;
  const [, group, screen] = path.split('/');

  const showScreen = (route: Route) =>
    route.name === screen ? { ...route, params: { ...(isRecord(route.params) ? route.params : {}), ...params } } : null;
  const showGroup = (route: Route): Route | null => {
    if (route.state?.stale !== false) return null;
    const change = { __root: showGroup, [String(group)]: showScreen }[route.name];
    const state = change && bringForward(route.state, change);
    return state ? { ...route, state } : null;
  };
  return bringForward(rootState, showGroup);
}
