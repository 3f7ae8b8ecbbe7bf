import { type NativeStackNavigationProp, useFocusEffect, useNavigation } from 'expo-router';
import { usePageBack } from 'native-features/src/core/navigation/usePageBack';
import { nativeCallJs } from 'native-features/src/core/webPages/nativeCallJs';
import { isTrustedPage } from 'native-features/src/core/webPages/trustedPages';
import { stopInterceptingBack, WebviewStore } from 'native-features/src/page-bridge/WebviewStore';
import type { PageState, WebViewHandle } from 'platform/src/webView/WebView';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useCloseWithScreenshot } from './useCloseWithScreenshot';

const MAX_TRANSITION_MS = 500;

/** The web page loads after the opening animation, which would stutter otherwise. */
function useTransitionEnd() {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  const [hasEnded, setEnded] = useState(false);
  useEffect(() => {
    const end = () => setEnded(true);
    const timer = setTimeout(end, MAX_TRANSITION_MS);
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

/** Connects the web view to the bridge and to the back key while its screen is in front. */
export function useWebviewScreen() {
  const canShowWebView = useTransitionEnd();
  const { screenshotUri, close } = useCloseWithScreenshot();
  const webView = useRef<WebViewHandle>(null);
  const canGoBack = useRef(false);
  const [isTrusted, setTrusted] = useState(false);
  const hasForeignPageIntercepted = useRef(false);

  /** A foreign page can intercept the back key once, to ask for confirmation. The next press closes the screen. */
  function interceptBack() {
    if (!isTrusted && hasForeignPageIntercepted.current) return void close();
    hasForeignPageIntercepted.current = !isTrusted;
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
  // On iOS the swipe is the only way out of a foreign page.
  usePageBack(true, goBack, { canSwipe: !(isIntercepting && isTrusted) });

  useEffect(() => {
    stopInterceptingBack();
    return () => {
      // The screen below may already have set its own handler.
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

  return { webView, canShowWebView, screenshotUri, changeNavigationState };
}
