import { getReturnState, type NavigationState } from 'native-features/src/core/navigation/navigationStack';
import type { PagePath } from 'native-features/src/core/navigation/pageRegistry';

export type PageType = 'video' | 'list' | 'taskDetail' | 'shopProductDetail' | 'text';

/** Parts of the URLs of each page type. If several types match, the last one applies. */
const PAGE_TYPE_URLS: [PageType, string[]][] = [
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
  PAGE_TYPE_URLS.findLast(([, parts]) => parts.some((part) => url.includes(part)))?.[0] ?? 'text';

export const isShopIndexUrl = (url: string) => url.includes('s/shop/index.html#/pages/index/index');

const LOGIN_FRAGMENT = /^#\/login([/?]|$)/;

const getFragment = (url: string) => (URL.canParse(url) ? new URL(url).hash : (/#.*$/s.exec(url)?.[0] ?? ''));

/** The app's own login page replaces that of the web app. Signed-in users need neither. */
export function resolveOrvoH5Navigation(url: string, loggedIn: boolean) {
  if (!LOGIN_FRAGMENT.test(getFragment(url))) return 'webview';
  return loggedIn ? 'ignore' : 'native-login';
}

const WORKBENCHES: PagePath[] = ['/(videoClip)/hight-mix', '/(videoClip)/original-pre', '/(oversea)/high-mix'];

export const isDramaWorkbenchPath = (path: string) => WORKBENCHES.some((workbench) => workbench === path);

/** The navigation state that returns to an open workbench with new parameters. Null if it is not open. */
export const getDramaWorkbenchReturnState = <State extends NavigationState>(
  state: State,
  path: string,
  params: object,
) => (isDramaWorkbenchPath(path) ? getReturnState(state, path, params) : null);
