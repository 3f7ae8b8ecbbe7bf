import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import { openPages } from './openPages';
import { WebView, type WebViewHandle, type WebViewProps } from './WebView';
import { hostOf } from './webAddress';

export type BridgeAnswer = { code: number; data: unknown };
export type BridgePayload = Record<string, unknown>;

/** `pageUrl` is the address of the page that calls, from the web view itself. */
export type BridgeHandler = (payload: BridgePayload, pageUrl: string) => BridgeAnswer | Promise<BridgeAnswer>;

const REFUSED: BridgeAnswer = { code: 400, data: {} };
const FAILED: BridgeAnswer = { code: 500, data: {} };

const isRecord = (value: unknown): value is BridgePayload =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function parseCall(text: string) {
  try {
    const call: unknown = JSON.parse(text);
    return isRecord(call) ? call : {};
  } catch {
    return {};
  }
}

async function ask(handler: BridgeHandler | undefined, payload: unknown, pageUrl: string) {
  if (!handler || !isRecord(payload)) return REFUSED;
  try {
    return await handler(payload, pageUrl);
  } catch (error) {
    console.warn('A web page’s request failed', error);
    return FAILED;
  }
}

export type BridgedWebViewProps = Omit<WebViewProps, 'onMessage'> & { handlers: Record<string, BridgeHandler> };

/**
 * A web view whose pages can call the given handlers. A page posts the JSON text of {id, name, payload} and is sent
 * {id, code, data}; what has no id is no call and gets no answer.
 */
export function BridgedWebView({ ref, handlers, ...props }: BridgedWebViewProps) {
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle<WebViewHandle | null, WebViewHandle | null>(ref, () => view.current, []);

  useFocusEffect(
    useCallback(() => {
      if (view.current) openPages.putInFront(view.current);
    }, []),
  );
  useEffect(() => {
    const page = view.current;
    return () => {
      if (page) openPages.remove(page);
    };
  }, []);

  async function receive(text: string, pageUrl: string) {
    const { id, name, payload = {} } = parseCall(text);
    if (id === undefined) return;
    const handler = typeof name === 'string' && Object.hasOwn(handlers, name) ? handlers[name] : undefined;
    const { code, data } = await ask(handler, payload, pageUrl);
    // Another page may have taken its place meanwhile.
    view.current?.postMessage(JSON.stringify({ id, code, data }), [hostOf(pageUrl)]);
  }

  return <WebView {...props} ref={view} onMessage={({ nativeEvent: { data, url } }) => void receive(data, url)} />;
}
