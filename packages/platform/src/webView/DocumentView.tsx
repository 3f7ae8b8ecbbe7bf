import { useImperativeHandle, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import type { DocumentViewProps } from './DocumentView.types';

export type { DocumentViewHandle, DocumentViewProps } from './DocumentView.types';

const ANY_ORIGIN = ['*'];

/**
 * A document that the app brings along, as a part of a page. The system may end it to save memory: then it loads again
 * and starts empty.
 */
export function DocumentView({ ref, html, onMessage, style }: DocumentViewProps) {
  const view = useRef<WebView<object>>(null);
  const [attempt, setAttempt] = useState(0);
  const loadAgain = () => setAttempt((former) => former + 1);
  // The value of the last statement goes back to the phone, which cannot take every kind.
  useImperativeHandle(ref, () => ({ run: (script) => view.current?.injectJavaScript(`${script}; true;`) }), []);

  return (
    <WebView
      key={attempt}
      ref={view}
      source={{ html }}
      originWhitelist={ANY_ORIGIN}
      allowFileAccess
      setSupportMultipleWindows={false}
      textZoom={100}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      hideKeyboardAccessoryView
      keyboardDisplayRequiresUserAction={false}
      style={[{ backgroundColor: 'transparent' }, style]}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onRenderProcessGone={loadAgain}
      onContentProcessDidTerminate={loadAgain}
    />
  );
}
