/**
 * Shared by the maker's pages: messages to and from the app, a title bar and toasts. `app.call(name, payload)` resolves
 * to `{ code, data }`. `app.on(name, listener)` receives the messages that the app sends without a request.
 */
export const app = (() => {
  const pendingCalls = new Map();
  const listeners = new Map();
  let lastId = 0;

  function handleMessage({ data, source }) {
    // On phones messages have no source. In browsers other windows could send messages too.
    if (typeof data !== 'string' || (source && source !== window.parent)) return;
    const { id, code, name, ...message } = JSON.parse(data);
    pendingCalls.get(id)?.({ code, data: message.data });
    pendingCalls.delete(id);
    listeners.get(name)?.(message.payload);
  }
  // Messages arrive at the document on Android, else at the window.
  for (const receiver of [document, window]) receiver.addEventListener('message', handleMessage);

  return {
    isAvailable: Boolean(window.ReactNativeWebView),
    on: (name, listener) => listeners.set(name, listener),
    call(name, payload) {
      if (!window.ReactNativeWebView) {
        showToast('请在 App 内打开这个页面');
        return new Promise(() => {});
      }
      lastId += 1;
      const id = lastId;
      window.ReactNativeWebView.postMessage(JSON.stringify({ id, name, payload }));
      return new Promise((resolve) => pendingCalls.set(id, resolve));
    },
  };
})();

export const getElement = (id) => document.getElementById(id);

export function createElement(tag, className, ...content) {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...content);
  return element;
}

let toastTimer;
export function showToast(text) {
  const toast = document.querySelector('.toast') ?? document.body.appendChild(createElement('output', 'toast'));
  toast.textContent = text;
  toast.hidden = false;
  clearTimeout(toastTimer);
  toastTimer = setTimeout(() => {
    toast.hidden = true;
  }, 2000);
}

// The app adds no title bar to these pages, and they extend below the phone's status bar.
addEventListener('DOMContentLoaded', () => {
  if (app.isAvailable) app.call('jsx_setStatusBarFontDark', { dark: document.documentElement.className === 'light' });
  if (document.body.dataset.bar === 'none') return;
  const back = createElement('button', 'back', '‹');
  back.setAttribute('aria-label', '返回');
  back.onclick = () => app.call('jsx_goBack');
  const bar = createElement('header', 'bar', back, createElement('h1', '', document.title));
  const [, statusBar = 0] = /statusBarHeight\/(\d+)/.exec(navigator.userAgent) ?? [];
  bar.style.paddingTop = `${statusBar}px`;
  document.body.prepend(bar);
});
