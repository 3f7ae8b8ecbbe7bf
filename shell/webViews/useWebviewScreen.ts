import { type NativeStackNavigationProp, useFocusEffect, useNavigation } from 'expo-router';
import { usePageBack } from 'native-features/src/core/navigation/usePageBack';
import { nativeCallJs } from 'native-features/src/core/webPages/nativeCallJs';
import { isTrustedPage } from 'native-features/src/core/webPages/trustedPages';
import { stopInterceptingBack, WebviewStore } from 'native-features/src/page-bridge/WebviewStore';
import type { PageState, WebViewHandle } from 'platform/src/webView/WebView';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useCloseWithScreenshot } from './useCloseWithScreenshot';

const LONGEST_TRANSITION_MS = 500;

/** A web page that started while its screen slides in would make that stutter. */
function useTransitionEnd() {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  const [hasEnded, setEnded] = useState(false);
  useEffect(() => {
    const end = () => setEnded(true);
    const timer = setTimeout(end, LONGEST_TRANSITION_MS);
    const stopListening = navigation.addListener('transitionEnd', ({ data }) => {
      if (!data.closing) end();
    });
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [navigation]);
  return hasEnded;
}

/**
 * The screen's side of the bridge: while it is in front, back presses and the page's requests reach its own web view.
 */
export function useWebviewScreen() {
  const canShowWebView = useTransitionEnd();
  const { pictureUri, close } = useCloseWithScreenshot();
  const webView = useRef<WebViewHandle>(null);
  const canGoBack = useRef(false);
  const [isTrusted, setTrusted] = useState(false);
  const hasForeignPageHeldBack = useRef(false);

  /** A foreign page may ask "really?" once. The next press leaves, whatever the page says. */
  function interceptBack() {
    if (!isTrusted && hasForeignPageHeldBack.current) return void close();
    hasForeignPageHeldBack.current = !isTrusted;
    nativeCallJs('jsx_backHandle');
  }

  function goBack() {
    if (WebviewStore.getState().needIntercept === 1) interceptBack();
    else if (canGoBack.current) webView.current?.goBack();
    else void close();
  }
  const isIntercepting = useStore(
    WebviewStore,
    ({ needIntercept, closeWindowHandler }) => needIntercept === 1 && closeWindowHandler === close,
  );
  // An iPhone has no other way out of a foreign page.
  usePageBack(true, goBack, { canSwipe: !(isIntercepting && isTrusted) });

  useEffect(() => {
    stopInterceptingBack();
    return () => {
      // The screen below may have taken over already.
      if (WebviewStore.getState().closeWindowHandler !== close) return;
      stopInterceptingBack();
      WebviewStore.setState({ closeWindowHandler: null });
    };
  }, [close]);

  useFocusEffect(
    useCallback(() => {
      WebviewStore.setState({ closeWindowHandler: close, statusBarStyle: 'inverted' });
    }, [close]),
  );

  function changeNavigationState(state: PageState) {
    canGoBack.current = state.canGoBack;
    setTrusted(isTrustedPage(state.url));
  }

  return { webView, canShowWebView, pictureUri, changeNavigationState };
}
