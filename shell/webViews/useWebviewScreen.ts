import { type NativeStackNavigationProp, useFocusEffect, useNavigation } from 'expo-router';
import { usePageBack } from 'native-features/src/core/usePageBack';
import { nativeCallJs } from 'native-features/src/core/webPages/nativeCallJs';
import { stopInterceptingBack, WebviewStore } from 'native-features/src/page-bridge/WebviewStore';
import type { PageState, WebViewHandle } from 'platform/src/webView/WebView';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useCloseBehindPicture } from './useCloseBehindPicture';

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

/** The screen's side of the bridge: while it is in front, back presses and the page's requests reach its own web view. */
export function useWebviewScreen() {
  const canShowWebView = useTransitionEnd();
  const { pictureUri, close } = useCloseBehindPicture();
  const webView = useRef<WebViewHandle>(null);
  const canGoBack = useRef(false);

  function goBack() {
    if (WebviewStore.getState().needIntercept === 1) nativeCallJs('jsx_backHandle');
    else if (canGoBack.current) webView.current?.goBack();
    else void close();
  }
  usePageBack(true, goBack, { canSwipe: true });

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
  }

  return { webView, canShowWebView, pictureUri, changeNavigationState };
}
