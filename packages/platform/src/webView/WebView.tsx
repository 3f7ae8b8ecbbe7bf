import { useImperativeHandle, useRef } from 'react';
import { WebView as PhoneWebView } from 'react-native-webview';
import { LoadFailed } from './LoadFailed';
import { messageEvent, onlyOn } from './pageScripts';
import type { WebViewProps } from './WebView.types';

export type { PageScript, PageState, WebViewHandle, WebViewProps } from './WebView.types';

/** Frames may have no address of their own. Any other kind of address goes to the phone, which has apps for it. */
const ORIGINS = ['http://*', 'https://*', 'about:srcdoc'];

/** A web page inside the app. It reaches neither the phone's files nor anything else of the app. */
export function WebView({ ref, beforeContent, ...props }: WebViewProps) {
  const view = useRef<PhoneWebView<object>>(null);
  useImperativeHandle(ref, () => {
    // The value of the last statement goes back to the phone, which cannot take every kind.
    const run = (script: string) => view.current?.injectJavaScript(`${script}; true;`);
    return {
      goBack: () => view.current?.goBack(),
      reload: () => view.current?.reload(),
      postMessage: (text, hosts) => run(onlyOn(hosts, messageEvent(text))),
      injectJavaScript: run,
    };
  }, []);

  return (
    <PhoneWebView
      ref={view}
      originWhitelist={ORIGINS}
      injectedJavaScriptBeforeContentLoaded={beforeContent && onlyOn(beforeContent.hosts, beforeContent.script)}
      renderError={() => <LoadFailed onRetry={() => view.current?.reload()} />}
      {...props}
    />
  );
}
