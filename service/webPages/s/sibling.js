/** What the sibling product's pages share: the way to the app, a title bar and small helpers. */
const listeners = new Map();

addEventListener('message', ({ data, source }) => {
  // Phones name no source. Anybody else could pretend to be the app.
  if (typeof data !== 'string' || (source && source !== window.parent)) return;
  const message = JSON.parse(data);
  for (const type of [message.type, '*']) listeners.get(type)?.(message.data, message.type);
});

/** "*" hears everything. */
export const hear = (type, listener) => listeners.set(type, listener);

/** Fields of `beside` stand next to the data, as a few types want it. */
export const send = (type, data, beside) =>
  window.ReactNativeWebView?.postMessage(JSON.stringify({ type, data, ...beside }));

export const open = (path, openType = 'push', actionType = undefined) =>
  send('OPEN_NEW_WEBVIEW', { url: encodeURIComponent(new URL(path, location.href).href), openType, actionType });

export function make(tag, properties, ...content) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...content);
  return element;
}

export const button = (text, onclick, className = 'quiet') =>
  make('button', { type: 'button', className, onclick }, text);

export const titleBar = (title) =>
  make(
    'header',
    { className: 'bar' },
    make('button', { className: 'back', ariaLabel: '返回', onclick: () => send('CLOSE_WEBVIEW') }, '‹'),
    make('h1', {}, title),
  );

/** Tells the app that the page can be seen, and that it is a dark one. */
export function show(...content) {
  document.body.replaceChildren(...content);
  send('SET_STATUSBAR_STYLE', 'light');
  send('PAGE_ONLOAD');
  send('HIDE_SKELETON');
}
