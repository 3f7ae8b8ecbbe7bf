import type { WebViewHandle } from 'platform/src/webView/WebView';

/** From bottom to top, so the page in front is the last one. */
const pages: WebViewHandle[] = [];

function remove(page: WebViewHandle) {
  const index = pages.indexOf(page);
  if (index >= 0) pages.splice(index, 1);
}

/** All open web pages that can call the app. */
export const bridgedPages = {
  putInFront(page: WebViewHandle) {
    remove(page);
    pages.push(page);
  },
  remove,
  getAll: (): readonly WebViewHandle[] => [...pages],
  getInFront: () => pages.at(-1),
};
