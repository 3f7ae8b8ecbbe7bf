import { useUserStore } from 'native-features/src/account/userStore';
import { getTrustedH5Hosts } from 'native-features/src/core/webPages/trustedPages';
import type { PageScript } from 'platform/src/webView/WebView';

/** Tells the maker's own pages who the user is. */
export const createTicketScript = (): PageScript => ({
  script: `window.VELK__TICKET__ = ${JSON.stringify(useUserStore.getState().userInfo.ticket)};`,
  hosts: getTrustedH5Hosts(),
});

const forget = (name: string) => `
try { window.${name} = null; } catch (error) { console.error('Process gone error setting ${name}:', error); }`;

/** A page that crashed starts without what it had cached: that may be why it crashed. */
export const RECOVERY_SCRIPT: PageScript = {
  script: `console.log('Process gone executing pre-injected script...');
${forget('cache_playletList')}
${forget('cache_indexModule')}
console.log('Process gone finished executing pre-injected script.');`,
};
