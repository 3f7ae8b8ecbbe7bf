import { useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DocumentViewProps } from './DocumentView.types';

export type { DocumentViewHandle } from './DocumentView.types';

/** Plays the phone's part inside the document. */
const PHONE = `<script>
  window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, '*') };
  addEventListener('message', ({ source, data }) => source === parent && (0, eval)(data));
  addEventListener('blur', () => document.activeElement.blur());
</script>`;

/** A frame without an origin of its own: the document cannot reach the app around it. */
export function DocumentView({ ref, html, onMessage, style }: DocumentViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ run: (script) => frame.current?.contentWindow?.postMessage(script, '*') }), []);

  const receive = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  // On a slow phone the document may speak before a later effect listens.
  useLayoutEffect(() => {
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  return (
    <View style={[styles.view, style]}>
      <iframe
        ref={frame}
        title="编辑器"
        srcDoc={html.replace('<head>', (head) => head + PHONE)}
        sandbox="allow-scripts"
        // A document whose scheme is not that of its frame gets a background of its own.
        style={{ flex: 1, border: 0, colorScheme: 'light' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 } });
