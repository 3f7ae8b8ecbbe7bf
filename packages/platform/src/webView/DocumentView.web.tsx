import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DocumentViewProps } from './DocumentView.types';

export type { DocumentViewHandle } from './DocumentView.types';

/** Simulates a phone's web view: provides `ReactNativeWebView` and runs the app's scripts. */
const BRIDGE_SCRIPT = `<script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, '*') };
  addEventListener('message', ({ source, data }) => source === parent && (0, eval)(data));
  addEventListener('blur', () => document.activeElement.blur());
</script>`;

/** The sandbox gives the document no origin, so it can't access the app. */
export function DocumentView({ ref, html, onMessage, style }: DocumentViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ run: (script) => frame.current?.contentWindow?.postMessage(script, '*') }), []);

  const handleMessage = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  // A normal effect could run after the first message of the document.
  useLayoutEffect(() => {
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, []);

  return (
    <View style={[styles.view, style]}>
      <iframe
        ref={frame}
        title="编辑器"
        srcDoc={html.replace('<head>', (head) => head + BRIDGE_SCRIPT)}
        sandbox="allow-scripts"
        // With another color scheme than the document's, browsers would give the frame an opaque background.
        style={{ flex: 1, border: 0, colorScheme: 'light' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 } });
