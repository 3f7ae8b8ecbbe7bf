import backLoading from 'native-features/src/assets/images/webview/back-loading.webp';
import whiteLoading from 'native-features/src/assets/images/webview/white-loading.webp';
import { getWebViewConfig } from 'native-features/src/core/config';
import { KeyboardAwareScrollView } from 'platform/src/keyboard/keyboard';
import type { PageState, WebViewHandle } from 'platform/src/webView/WebView';
import { type Ref, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomHeaderWebView } from './CustomHeaderWebView';
import { LoadingCover } from './LoadingCover';
import { isDarkBackground, type WebViewPageConfig } from './pageConfig';
import { useBottomInset } from './useBottomInset';

const COVER_HIDE_DELAY_MS = 200;

type WebViewContainerProps = {
  uri: string;
  config: WebViewPageConfig | null;
  /** False during the opening animation. */
  canShowWebView: boolean;
  isClosing: boolean;
  userAgentExtraString: string;
  insetbottom: number;
  webViewRef: Ref<WebViewHandle>;
  onNavigationStateChange: (state: PageState) => void;
};

/** Only the first page loads behind a cover. */
function useFirstLoad() {
  const [isLoading, setLoading] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const finish = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setLoading(false), COVER_HIDE_DELAY_MS);
  };
  return { isLoading, finish };
}

export function WebViewContainer(props: WebViewContainerProps) {
  const { uri, config, canShowWebView, isClosing, insetbottom } = props;
  const { isLoading, finish } = useFirstLoad();
  const paddingBottom = useBottomInset(config?.insetbottom ? insetbottom : 0);
  const backgroundColor = config?.backgroundColor ?? '#000000';
  const { dark = backLoading, light = whiteLoading } = getWebViewConfig().loadingSources ?? {};

  const page = (
    <View style={[styles.page, { paddingBottom }]}>
      {canShowWebView ? (
        <CustomHeaderWebView
          ref={props.webViewRef}
          uri={uri}
          mediaPlaybackRequiresUserAction={false}
          allowsFullscreenVideo
          allowsInlineMediaPlayback
          applicationNameForUserAgent={props.userAgentExtraString}
          textZoom={100}
          sharedCookiesEnabled
          autoManageStatusBarEnabled={false}
          mixedContentMode="always"
          onNavigationStateChange={props.onNavigationStateChange}
          onLoadEnd={finish}
        />
      ) : null}
      {isLoading && !isClosing ? (
        <LoadingCover source={isDarkBackground(backgroundColor) ? dark : light} backgroundColor={backgroundColor} />
      ) : null}
    </View>
  );

  const frameStyle = [styles.page, { backgroundColor }];
  return config?.keyboard ? (
    <View style={frameStyle}>{page}</View>
  ) : (
    // The page scrolls its own content, so it must receive all drags.
    <KeyboardAwareScrollView scrollEnabled={false} style={frameStyle} contentContainerStyle={styles.content}>
      {page}
    </KeyboardAwareScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
});
