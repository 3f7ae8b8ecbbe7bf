import { decodeUri } from 'platform/src/files/localPath';
import type { WebViewManagerHandle } from 'platform/src/webView/WebViewManager';
import { toWebAddress } from 'platform/src/webView/webAddress';
import { type RefObject, useEffect, useState } from 'react';
import { findHomePages } from './pageAddresses';
import { createTicketScript, RECOVERY_SCRIPT } from './pageScripts';

/** Which pages the screen's two web views hold: the one it was opened for, and the shop, kept ready for a visit. */
export function usePages(
  manager: RefObject<WebViewManagerHandle | null>,
  { url = '', preloadUrl = '', isHome }: { url?: string; preloadUrl?: string; isHome: boolean },
) {
  const wanted = toWebAddress(decodeUri(url)) ?? '';
  const [addresses, setAddresses] = useState({ wanted, main: wanted, preload: toWebAddress(preloadUrl) ?? '' });
  if (!isHome && addresses.wanted !== wanted) setAddresses({ ...addresses, wanted, main: wanted });

  const [beforeContent, setBeforeContent] = useState(() => (isHome ? undefined : createTicketScript()));
  const [webviewKey, setWebviewKey] = useState(1);
  const [hasShop, setPreload] = useState(false);
  const [isShopClosed, setShopClosed] = useState(false);
  useEffect(() => {
    if (isShopClosed) setShopClosed(false);
  }, [isShopClosed]);

  const isShopReady = hasShop && addresses.preload !== '';
  return {
    wanted,
    main: addresses.main,
    preload: addresses.preload,
    isShopReady,
    setPreload,
    /** Leaves the shop. It loads anew, so that the next visit starts at its first page. */
    backToMain: () => setShopClosed(true),

    async findHome() {
      const pages = await findHomePages();
      setAddresses((former) => ({ ...former, ...pages }));
    },
    /** The page may have gone on by itself, so the same address can mean a step as well. */
    goTo(address: string, currentUrl: string) {
      if (address === currentUrl || address === addresses.main)
        manager.current?.getCurrentWebView()?.injectJavaScript(`location.href = ${JSON.stringify(address)}`);
      else setAddresses({ ...addresses, main: address });
    },
    makeAnew() {
      setBeforeContent(RECOVERY_SCRIPT);
      setWebviewKey((key) => key + 1);
    },
    reloadAfterCrash() {
      setBeforeContent(RECOVERY_SCRIPT);
      manager.current?.getCurrentWebView()?.reload();
    },

    webViews: {
      mainWebViewUrl: addresses.main,
      preloadWebViewUrl: addresses.preload,
      enablePreload: isShopReady && !isShopClosed,
      webviewKey,
      beforeContent,
    },
  };
}
