import type { WebViewHandle } from 'platform/src/webView/WebView';

/** The one in front last. */
const pages: WebViewHandle[] = [];

function remove(page: WebViewHandle) {
  const index = pages.indexOf(page);
  if (index >= 0) pages.splice(index, 1);
}

/** The bridged pages that are open right now, in whatever screen. */
export const bridgedPages = {
  putInFront(page: WebViewHandle) {
    remove(page);
    pages.push(page);
  },
  remove,
  all: (): readonly WebViewHandle[] => [...pages],
  inFront: () => pages.at(-1),
};
