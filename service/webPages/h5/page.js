/**
 * What the maker's pages share: the way to the app, a title bar and short notes to the user.
 * `app.call(name, payload)` resolves to {code, data}; `app.on(name, listener)` hears what the app says by itself.
 */
export const app = (() => {
  const waiting = new Map();
  const listeners = new Map();
  let lastId = 0;

  addEventListener('message', ({ data, source }) => {
    // Phones name no source. Anybody else could pretend to be the app.
    if (typeof data !== 'string' || (source && source !== window.parent)) return;
    const { id, code, name, ...message } = JSON.parse(data);
    waiting.get(id)?.({ code, data: message.data });
    waiting.delete(id);
    listeners.get(name)?.(message.payload);
  });

  return {
    isAround: Boolean(window.ReactNativeWebView),
    on: (name, listener) => listeners.set(name, listener),
    call(name, payload) {
      if (!window.ReactNativeWebView) {
        note('请在 App 内打开这个页面');
        return new Promise(() => {});
      }
      lastId += 1;
      const id = lastId;
      window.ReactNativeWebView.postMessage(JSON.stringify({ id, name, payload }));
      return new Promise((resolve) => waiting.set(id, resolve));
    },
  };
})();

export const find = (id) => document.getElementById(id);

export function make(tag, className, ...content) {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...content);
  return element;
}

let noteTimer;
/** Says something to the user for a moment. */
export function note(text) {
  const line = document.querySelector('.note') ?? document.body.appendChild(make('output', 'note'));
  line.textContent = text;
  line.hidden = false;
  clearTimeout(noteTimer);
  noteTimer = setTimeout(() => {
    line.hidden = true;
  }, 2000);
}

// The app shows these pages without a title bar, up to the upper edge of the screen, where the phone's signs are.
addEventListener('DOMContentLoaded', () => {
  if (app.isAround) app.call('jsx_setStatusBarFontDark', { dark: document.documentElement.className === 'light' });
  if (document.body.dataset.bar === 'none') return;
  const back = make('button', 'back', '‹');
  back.setAttribute('aria-label', '返回');
  back.onclick = () => app.call('jsx_goBack');
  const bar = make('header', 'bar', back, make('h1', '', document.title));
  const [, statusBar = 0] = /statusBarHeight\/(\d+)/.exec(navigator.userAgent) ?? [];
  bar.style.paddingTop = `${statusBar}px`;
  document.body.prepend(bar);
});
