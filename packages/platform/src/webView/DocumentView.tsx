import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { GestureResponderEvent, ViewInstance } from 'react-native';
import { WebView } from 'react-native-webview';
import { documentFields, useScrollAboveKeyboard } from '../keyboard/keyboard';
import type { DocumentViewProps } from './DocumentView.types';

export type { DocumentViewHandle } from './DocumentView.types';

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

  /** As long as the last touch was on the document. */
  const touched = useRef<ViewInstance>(null);
  useScrollAboveKeyboard(() => touched.current);
  function keepTouch(event: GestureResponderEvent) {
    event.stopPropagation();
    const { currentTarget } = event;
    touched.current = typeof currentTarget === 'number' ? null : currentTarget;
  }
  useEffect(() => {
    function leave() {
      touched.current = null;
      view.current?.injectJavaScript('document.activeElement.blur(); true;');
    }
    documentFields.add(leave);
    return () => {
      documentFields.delete(leave);
    };
  }, []);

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
      onTouchStart={keepTouch}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onRenderProcessGone={loadAgain}
      onContentProcessDidTerminate={loadAgain}
    />
  );
}
