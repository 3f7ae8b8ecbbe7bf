import { bridgedPages } from './bridgedPages';
import { getTrustedH5Hosts } from './trustedPages';

type PageMessageName = 'jsx_initPage' | 'jsx_backgroundHandle' | 'jsx_backHandle' | 'jsx_onLoginChanged';

/** Sends an event to the open web pages. Only `jsx_onLoginChanged` is sent with its payload. */
export function nativeCallJs(name: PageMessageName, payload = '') {
  if (name === 'jsx_onLoginChanged') {
    // Only to trusted pages, as the payload identifies the user.
    const text = JSON.stringify({ name, payload });
    for (const page of bridgedPages.getAll()) page.postMessage(text, getTrustedH5Hosts());
    return;
  }
  const text = JSON.stringify({ name, payload: '' });
  // The back key only concerns the page in front.
  if (name === 'jsx_backHandle') bridgedPages.getInFront()?.postMessage(text);
  else for (const page of bridgedPages.getAll()) page.postMessage(text);
}
