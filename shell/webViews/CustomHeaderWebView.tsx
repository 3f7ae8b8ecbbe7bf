import { CWebView } from 'native-features/src/page-bridge/CWebView';
import { headersMap } from 'native-features/src/page-bridge/pageDetails';
import { isTrustedPage } from 'native-features/src/page-bridge/trustedPages';
import { settings } from 'platform/src/settings/settings';
import type { WebViewProps } from 'platform/src/webView/WebView';
import { useState } from 'react';
import { decideLoad } from './decideLoad';

type CustomHeaderWebViewProps = Omit<WebViewProps, 'source'> & { uri: string };

/** A bridged web view that tells only the maker's own pages who the user is. */
export function CustomHeaderWebView({ uri, onNavigationStateChange, ...props }: CustomHeaderWebViewProps) {
  const [page, setPage] = useState({ uri, number: 0 });
  const [headers] = useState(headersMap);

  function shouldLoad(url: string) {
    const decision = decideLoad(url, page.uri, settings.customerServiceHosts);
    if (decision === 'anew') {
      setPage(({ number }) => ({ uri: url, number: number + 1 }));
      // The new web view has been nowhere yet.
      onNavigationStateChange?.({ url, canGoBack: false });
    }
    return decision === 'inPlace';
  }

  return (
    <CWebView
      {...props}
      key={`webview-${page.number}`}
      source={isTrustedPage(page.uri) ? { uri: page.uri, headers } : { uri: page.uri }}
      // The chat scrolls by itself.
      scrollEnabled={!uri.includes('callCenter')}
      onNavigationStateChange={onNavigationStateChange}
      // Frames inside a page load what they like.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || shouldLoad(url)}
    />
  );
}
