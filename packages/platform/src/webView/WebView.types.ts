import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { WebViewProps as PhoneWebViewProps } from 'react-native-webview';

type PageEvent<Facts> = { nativeEvent: Facts };

export type PageState = { url: string; canGoBack: boolean };

/** `url` names whoever sent the message, at least by its origin. What the message itself says proves nothing. */
export type PageMessage = { data: string; url: string };

/** A script with something that not every page may read names the hosts that may. */
export type PageScript = { script: string; hosts?: readonly string[] };

export type WebViewHandle = {
  goBack: () => void;
  reload: () => void;
  /** The page's window gets a "message" event. With `hosts`, only if the page is on one of them at that moment. */
  postMessage: (text: string, hosts?: readonly string[]) => void;
  injectJavaScript: (script: string) => void;
};

/** What only phones can choose; a browser plays media and keeps cookies by its own rules. */
type PhoneOptions = Pick<
  PhoneWebViewProps,
  | 'allowsFullscreenVideo'
  | 'allowsInlineMediaPlayback'
  | 'autoManageStatusBarEnabled'
  | 'cacheEnabled'
  | 'domStorageEnabled'
  | 'javaScriptEnabled'
  | 'mediaPlaybackRequiresUserAction'
  | 'mixedContentMode'
  | 'sharedCookiesEnabled'
  | 'textZoom'
  | 'thirdPartyCookiesEnabled'
>;

export type WebViewProps = PhoneOptions & {
  ref?: Ref<WebViewHandle>;
  source: { uri: string; headers?: Record<string, string> };
  style?: StyleProp<ViewStyle>;
  scrollEnabled?: boolean;
  /** Stands at the end of the user agent. */
  applicationNameForUserAgent?: string;
  /** Runs in every document before its own scripts. */
  beforeContent?: PageScript;
  /** Runs in every document once it has loaded. */
  injectedJavaScript?: string;
  /** Asked before the page goes to another address. `isTopFrame` is false for a frame inside the page. */
  onShouldStartLoadWithRequest?: (request: { url: string; isTopFrame?: boolean }) => boolean;
  onNavigationStateChange?: (state: PageState) => void;
  /** Without it pages have nobody to talk to. */
  onMessage?: (event: PageEvent<PageMessage>) => void;
  onLoad?: () => void;
  /** Also after a load that failed. */
  onLoadEnd?: () => void;
  onError?: (event: PageEvent<{ code: number; description: string; domain?: string; url: string }>) => void;
  onHttpError?: (event: PageEvent<{ statusCode: number; url: string }>) => void;
  /** The page crashed: on Android the view must be made anew, on an iPhone it can be reloaded. */
  onRenderProcessGone?: () => void;
  onContentProcessDidTerminate?: () => void;
};
