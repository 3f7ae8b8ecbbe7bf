import { bridgedPages } from './bridgedPages';
import { getTrustedH5Hosts } from './trustedPages';

type PageMessageName = 'jsx_initPage' | 'jsx_backgroundHandle' | 'jsx_backHandle' | 'jsx_onLoginChanged';

/** Tells the open pages that something happened. Only the message about the login carries its payload. */
export function nativeCallJs(name: PageMessageName, payload = '') {
  if (name === 'jsx_onLoginChanged') {
    // It says who the user is.
    const text = JSON.stringify({ name, payload });
    for (const page of bridgedPages.all()) page.postMessage(text, getTrustedH5Hosts());
    return;
  }
  const text = JSON.stringify({ name, payload: '' });
  // The back key was pressed on one page only.
  if (name === 'jsx_backHandle') bridgedPages.inFront()?.postMessage(text);
  else for (const page of bridgedPages.all()) page.postMessage(text);
}
