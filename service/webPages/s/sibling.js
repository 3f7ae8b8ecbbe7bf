/** Shared by the sibling product's pages: messages to and from the app, and functions that create elements. */
const listeners = new Map();

function handleMessage({ data, source }) {
  // On phones messages have no source. In browsers other windows could send messages too.
  if (typeof data !== 'string' || (source && source !== window.parent)) return;
  const message = JSON.parse(data);
  for (const type of [message.type, '*']) listeners.get(type)?.(message.data, message.type);
}
// Messages arrive at the document on Android, else at the window.
for (const receiver of [document, window]) receiver.addEventListener('message', handleMessage);

/** The type "*" receives all messages. */
export const onAppMessage = (type, listener) => listeners.set(type, listener);

/** `extraFields` are added to the message itself, because a few types read them there. */
export const sendToApp = (type, data, extraFields) =>
  window.ReactNativeWebView?.postMessage(JSON.stringify({ type, data, ...extraFields }));

export const openPage = (path, openType = 'push', actionType = undefined) =>
  sendToApp('OPEN_NEW_WEBVIEW', { url: encodeURIComponent(new URL(path, location.href).href), openType, actionType });

export function createElement(tag, properties, ...content) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...content);
  return element;
}

export const createButton = (text, onclick, className = 'quiet') =>
  createElement('button', { type: 'button', className, onclick }, text);

export const createTitleBar = (title) =>
  createElement(
    'header',
    { className: 'bar' },
    createElement('button', { className: 'back', ariaLabel: '返回', onclick: () => sendToApp('CLOSE_WEBVIEW') }, '‹'),
    createElement('h1', {}, title),
  );

/** Shows the content, and tells the app that the page has loaded and is dark. */
export function renderPage(...content) {
  document.body.replaceChildren(...content);
  sendToApp('SET_STATUSBAR_STYLE', 'light');
  sendToApp('PAGE_ONLOAD');
  sendToApp('HIDE_SKELETON');
}
