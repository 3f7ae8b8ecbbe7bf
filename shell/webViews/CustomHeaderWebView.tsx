import { isTrustedPage } from 'native-features/src/core/webPages/trustedPages';
import { CWebView } from 'native-features/src/page-bridge/CWebView';
import { headersMap } from 'native-features/src/page-bridge/pageDetails';
import { stopInterceptingBack } from 'native-features/src/page-bridge/WebviewStore';
import { settings } from 'platform/src/settings/settings';
import type { WebViewProps } from 'platform/src/webView/WebView';
import { useRef, useState } from 'react';
import { decideLoad } from './decideLoad';

type CustomHeaderWebViewProps = Omit<WebViewProps, 'source'> & { uri: string };

/** A bridged web view that tells only the maker's own pages who the user is. */
export function CustomHeaderWebView({ uri, onNavigationStateChange, onLoadEnd, ...props }: CustomHeaderWebViewProps) {
  const [page, setPage] = useState({ uri, number: 0 });
  const [headers] = useState(headersMap);
  const isTrusted = isTrustedPage(page.uri);
  const loadedPage = useRef(-1);

  function loadAnew(url: string) {
    stopInterceptingBack();
    setPage(({ number }) => ({ uri: url, number: number + 1 }));
    // The new web view has been nowhere yet.
    onNavigationStateChange?.({ url, canGoBack: false });
  }

  function shouldLoad(url: string) {
    const decision = decideLoad(url, page.uri, settings.customerServiceHosts);
    if (decision === 'refused' || decision === 'samePage') return decision === 'samePage';
    // An address that only leads on to another one would send the headers there too.
    const takesHeaders = isTrusted && loadedPage.current !== page.number && !isTrustedPage(url);
    if (decision === 'anew' || takesHeaders) {
      loadAnew(url);
      return false;
    }
    stopInterceptingBack();
    return true;
  }

  // Phones short of memory end pages that are not in front.
  const recover = () => loadAnew(page.uri);
  return (
    <CWebView
      {...props}
      key={`webview-${page.number}`}
      source={isTrusted ? { uri: page.uri, headers } : { uri: page.uri }}
      // The chat scrolls by itself.
      scrollEnabled={!uri.includes('callCenter')}
      onNavigationStateChange={onNavigationStateChange}
      onLoadEnd={() => {
        loadedPage.current = page.number;
        onLoadEnd?.();
      }}
      onRenderProcessGone={recover}
      onContentProcessDidTerminate={recover}
      // Frames inside a page load what they like.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || shouldLoad(url)}
    />
  );
}
