import { router, useNavigation } from 'expo-router';
import { goToLogin } from 'native-features/src/account/loginGate';
import { useUserStore } from 'native-features/src/account/userStore';
import { confirmLeave } from 'native-features/src/page-bridge/confirmLeave';
import { WebviewStore } from 'native-features/src/page-bridge/WebviewStore';
import { decodeUri } from 'platform/src/files/localPath';
import { toWebAddress } from 'platform/src/webView/webAddress';
import { leaveStack, replaceScreen, showAlone } from '../leaveScreen';
import { skeletonManager } from '../skeletons/skeletonManager';
import { getPageType, isShopIndexUrl, resolveOrvoH5Navigation } from './navigationRules';

const SCREEN = 'orvo-webview';

type Opener = {
  /** The shop's address, so that the new screen can keep it ready too. */
  shop: string;
  /** Shows the shop that is ready. Null when there is none. */
  showShop: (() => void) | null;
  closeAtOnce: (leave: () => void) => void;
  pressBack: () => void;
};

/** How a page opens further ones: above itself, in its own place, or in place of everything. */
export function useOpenPage({ shop, showShop, closeAtOnce, pressBack }: Opener) {
  const navigation = useNavigation();

  /** Back to the page from which the first of these screens was opened. */
  function dismiss() {
    if (!router.canDismiss()) return pressBack();
    closeAtOnce(() => {
      WebviewStore.setState({ navigationAction: 'switchToMain' });
      leaveStack(navigation);
    });
  }

  return (url: string, openType: unknown, actionType: unknown) => {
    const address = decodeUri(url);
    const decision = resolveOrvoH5Navigation(address, useUserStore.getState().userInfo.ticket !== '');
    if (decision === 'native-login') goToLogin();
    if (decision !== 'webview' || !toWebAddress(address)) return;
    if (isShopIndexUrl(address) && showShop) return showShop();

    skeletonManager.hide();
    const params = {
      // The new screen decodes it once.
      url: encodeURIComponent(address),
      newPage: 'true',
      pageType: getPageType(address),
      preloadUrl: shop,
      isShowSkeleton: 'true',
    };
    const href = { pathname: `/${SCREEN}`, params } as const;
    if (openType === 'push') router.push(href);
    if (openType === 'redirect') closeAtOnce(() => replaceScreen(navigation, href));
    if (openType === 'relaunch')
      confirmLeave(() => (actionType === 'dismiss' ? dismiss() : showAlone(navigation, SCREEN, params)));
  };
}
