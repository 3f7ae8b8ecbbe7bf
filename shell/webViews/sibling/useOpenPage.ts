import { router, useNavigation } from 'expo-router';
import { goToLogin } from 'native-features/src/account/loginGate';
import { useUserStore } from 'native-features/src/account/userStore';
import { confirmLeave } from 'native-features/src/page-bridge/confirmLeave';
import { WebviewStore } from 'native-features/src/page-bridge/WebviewStore';
import { decodeUri } from 'platform/src/files/localPath';
import { toWebUrl } from 'platform/src/webView/webUrl';
import { closeToFirstScreen, openAsOnlyScreen, replaceScreen } from '../closeScreen';
import { skeletonManager } from '../skeletons/skeletonManager';
import { getPageType, isShopIndexUrl, resolveOrvoH5Navigation } from './navigationRules';

const SCREEN = 'orvo-webview';

type Options = {
  /** The new screen preloads the shop as well. */
  shopUrl: string;
  /** Shows the preloaded shop. Null if there is none. */
  showShop: (() => void) | null;
  closeAtOnce: (leave: () => void) => void;
  pressBack: () => void;
};

/** Opens a page above the current one (`push`), in place of it (`redirect`) or in place of all pages (`relaunch`). */
export function useOpenPage({ shopUrl, showShop, closeAtOnce, pressBack }: Options) {
  const navigation = useNavigation();

  /** Returns to the page that opened the first of these screens. */
  function dismiss() {
    if (!router.canDismiss()) return pressBack();
    closeAtOnce(() => {
      WebviewStore.setState({ navigationAction: 'switchToMain' });
      closeToFirstScreen(navigation);
    });
  }

  return (encodedUrl: string, openType: unknown, actionType: unknown) => {
    const url = decodeUri(encodedUrl);
    const decision = resolveOrvoH5Navigation(url, useUserStore.getState().userInfo.ticket !== '');
    if (decision === 'native-login') goToLogin();
    if (decision !== 'webview' || !toWebUrl(url)) return;
    if (isShopIndexUrl(url) && showShop) return showShop();

    skeletonManager.hide();
    const params = {
      // The new screen decodes this parameter.
      url: encodeURIComponent(url),
      newPage: 'true',
      pageType: getPageType(url),
      preloadUrl: shopUrl,
      isShowSkeleton: 'true',
    };
    const href = { pathname: `/${SCREEN}`, params } as const;
    if (openType === 'push') router.push(href);
    if (openType === 'redirect') closeAtOnce(() => replaceScreen(navigation, href));
    if (openType === 'relaunch')
      confirmLeave(() => (actionType === 'dismiss' ? dismiss() : openAsOnlyScreen(navigation, SCREEN, params)));
  };
}
