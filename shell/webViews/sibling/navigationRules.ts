import { getReturnState, type NavigationState } from 'native-features/src/core/navigation/navigationStack';
import type { PagePath } from 'native-features/src/core/navigation/pageRegistry';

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

const WORKBENCHES: PagePath[] = ['/(videoClip)/hight-mix', '/(videoClip)/original-pre', '/(oversea)/high-mix'];

export const isDramaWorkbenchPath = (path: string) => WORKBENCHES.some((workbench) => workbench === path);

/** The navigation that shows an open workbench again, with the new parameters. Null when none is open. */
export const getDramaWorkbenchReturnState = <State extends NavigationState>(
  state: State,
  path: string,
  params: object,
) => (isDramaWorkbenchPath(path) ? getReturnState(state, path, params) : null);
