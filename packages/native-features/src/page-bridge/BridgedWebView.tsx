import { useFocusEffect } from 'expo-router';
import { WebView, type WebViewHandle, type WebViewProps } from 'platform/src/webView/WebView';
import { hostOf } from 'platform/src/webView/webAddress';
import { useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import { isRecord, type PlainRecord, parseRecord } from '../core/utils/records';
import { bridgedPages } from '../core/webPages/bridgedPages';
import { isRequestAllowed, type PageRequest } from '../core/webPages/bridgePermissions';

type BridgeAnswer = { code: number; data: unknown };

type BridgeHandler = (payload: PlainRecord) => BridgeAnswer | Promise<BridgeAnswer>;
export type BridgeHandlers = { [name in PageRequest]?: BridgeHandler };

const REFUSED: BridgeAnswer = { code: 400, data: {} };
const FAILED: BridgeAnswer = { code: 500, data: {} };

async function ask(handler: BridgeHandler | undefined, payload: unknown) {
  if (!handler || !isRecord(payload)) return REFUSED;
  try {
    return await handler(payload);
  } catch (error) {
    console.warn('A web page’s request failed', error);
    return FAILED;
  }
}

export type BridgedWebViewProps = Omit<WebViewProps, 'onMessage'> & { handlers: BridgeHandlers };

/**
 * A web view whose pages can call the given handlers. A page posts the JSON text of {id, name, payload} and is sent
 * {id, code, data}; what has no id is no call and gets no answer.
 */
export function BridgedWebView({ ref, handlers, ...props }: BridgedWebViewProps) {
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle<WebViewHandle | null, WebViewHandle | null>(ref, () => view.current, []);

  // A login, or any other screen of the app, can lie above as well.
  const isInFront = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      if (view.current) bridgedPages.putInFront(view.current);
      return () => {
        isInFront.current = false;
      };
    }, []),
  );
  useEffect(() => {
    const page = view.current;
    return () => {
      if (page) bridgedPages.remove(page);
    };
  }, []);

  async function receive(text: string, pageUrl: string) {
    const { id, name, payload = {} } = parseRecord(text);
    if (id === undefined) return;
    const isAllowed = isRequestAllowed(name, { url: pageUrl, isInFront: isInFront.current, text });
    const { code, data } = await ask(isAllowed ? handlers[name] : undefined, payload);
    // Another page may have taken its place meanwhile.
    view.current?.postMessage(JSON.stringify({ id, code, data }), [hostOf(pageUrl)]);
  }

  return <WebView {...props} ref={view} onMessage={({ nativeEvent: { data, url } }) => void receive(data, url)} />;
}
