import { useFocusEffect } from 'expo-router';
import { WebView, type WebViewHandle, type WebViewProps } from 'platform/src/webView/WebView';
import { getHostname } from 'platform/src/webView/webUrl';
import { useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import { isRecord, type PlainRecord, parseRecord } from '../core/utils/records';
import { bridgedPages } from '../core/webPages/bridgedPages';
import { type BridgeRequest, isRequestAllowed } from '../core/webPages/bridgePermissions';

type BridgeResponse = { code: number; data: unknown };

type BridgeHandler = (payload: PlainRecord) => BridgeResponse | Promise<BridgeResponse>;
export type BridgeHandlers = { [name in BridgeRequest]?: BridgeHandler };

const REJECTED: BridgeResponse = { code: 400, data: {} };
const FAILED: BridgeResponse = { code: 500, data: {} };

async function callHandler(handler: BridgeHandler | undefined, payload: unknown) {
  if (!handler || !isRecord(payload)) return REJECTED;
  try {
    return await handler(payload);
  } catch (error) {
    console.warn('A web page’s request failed', error);
    return FAILED;
  }
}

export type BridgedWebViewProps = Omit<WebViewProps, 'onMessage'> & { handlers: BridgeHandlers };

/**
 * A web view whose pages can call `handlers`. A page posts {id, name, payload} as JSON text and receives
 * {id, code, data}. Messages without an id are ignored.
 */
export function BridgedWebView({ ref, handlers, ...props }: BridgedWebViewProps) {
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle<WebViewHandle | null, WebViewHandle | null>(ref, () => view.current, []);

  // The login, or any other page of the app, can cover this one.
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
    const webView = view.current;
    return () => {
      if (webView) bridgedPages.remove(webView);
    };
  }, []);

  async function handleMessage(text: string, pageUrl: string) {
    const { id, name, payload } = parseRecord(text);
    if (id === undefined) return;
    const isAllowed = isRequestAllowed(name, { url: pageUrl, isInFront: isInFront.current, text });
    const { code, data } = await callHandler(isAllowed ? handlers[name] : undefined, payload ?? {});
    // Only for the calling page's host, as the web view may show another page now.
    view.current?.postMessage(JSON.stringify({ id, code, data }), [getHostname(pageUrl)]);
  }

  return (
    <WebView {...props} ref={view} onMessage={({ nativeEvent: { data, url } }) => void handleMessage(data, url)} />
  );
}
