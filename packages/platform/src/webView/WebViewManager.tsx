import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PageState, WebView, type WebViewHandle, type WebViewProps } from './WebView';

type ViewType = 'main' | 'preload';

export type WebViewManagerHandle = {
  /** The web view that shows. */
  getCurrentWebView: () => WebViewHandle | null;
  getActiveWebViewType: () => ViewType;
  switchToPreload: () => void;
  switchToMain: () => void;
  /** Reloads the page that shows. */
  reload: () => void;
};

type WebViewManagerProps = Omit<WebViewProps, 'ref' | 'source'> & {
  ref?: Ref<WebViewManagerHandle>;
  /** Empty: nothing is loaded yet. */
  mainWebViewUrl: string;
  preloadWebViewUrl: string;
  /** Keeps the preload page ready, so that it shows without loading. */
  enablePreload: boolean;
  /** A new value makes both web views anew. */
  webviewKey: number;
};

const TYPES: ViewType[] = ['main', 'preload'];

/**
 * Two web views in one place, of which one shows. Messages come from both; what is told of loads, failures and the
 * navigation state is about the one that shows.
 */
export function WebViewManager(props: WebViewManagerProps) {
  const { ref, mainWebViewUrl, preloadWebViewUrl, enablePreload, webviewKey, style, ...page } = props;
  const urls = { main: mainWebViewUrl, preload: enablePreload ? preloadWebViewUrl : '' };
  const [active, setActive] = useState<ViewType>('main');
  if (active === 'preload' && !urls.preload) setActive('main');

  const views = useRef<Record<ViewType, WebViewHandle | null>>({ main: null, preload: null });
  const states = useRef<Partial<Record<ViewType, PageState>>>({});
  const tellState = useEffectEvent((state: PageState) => page.onNavigationStateChange?.(state));
  useEffect(() => {
    const state = states.current[active];
    if (state) tellState(state);
  }, [active]);

  useImperativeHandle(ref, () => ({
    getCurrentWebView: () => views.current[active],
    getActiveWebViewType: () => active,
    switchToPreload: () => setActive('preload'),
    switchToMain: () => setActive('main'),
    reload: () => views.current[active]?.reload(),
  }));

  const whileHidden = { onLoad: undefined, onLoadEnd: undefined, onError: undefined, onHttpError: undefined };
  return (
    <View style={[styles.place, style]}>
      {TYPES.filter((type) => urls[type]).map((type) => (
        <View
          key={`${type}-${webviewKey}`}
          aria-hidden={type !== active}
          pointerEvents={type === active ? 'auto' : 'none'}
          // It keeps its size: a page laid out without room would have to do it again.
          style={[StyleSheet.absoluteFill, type !== active && styles.hidden]}
        >
          <WebView
            {...page}
            {...(type === active ? {} : whileHidden)}
            ref={(view) => {
              views.current[type] = view;
            }}
            source={{ uri: urls[type] }}
            onNavigationStateChange={(state) => {
              states.current[type] = state;
              if (type === active) page.onNavigationStateChange?.(state);
            }}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1 }, hidden: { opacity: 0 } });
