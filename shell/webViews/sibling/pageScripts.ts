import { useUserStore } from 'native-features/src/account/userStore';
import { getTrustedH5Hosts } from 'native-features/src/core/webPages/trustedPages';
import type { PageScript } from 'platform/src/webView/WebView';

/** Gives the maker's own pages the ticket of the user. */
export const createTicketScript = (): PageScript => ({
  script: `window.VELK__TICKET__ = ${JSON.stringify(useUserStore.getState().userInfo.ticket)};`,
  hosts: getTrustedH5Hosts(),
});

const clearVariable = (name: string) => `
try { window.${name} = null; } catch (error) { console.error('Process gone error setting ${name}:', error); }`;

/** Clears cached data of a page that has crashed, as the data may be the cause. */
export const RECOVERY_SCRIPT: PageScript = {
  script: `console.log('Process gone executing pre-injected script...');
${clearVariable('cache_playletList')}
${clearVariable('cache_indexModule')}
console.log('Process gone finished executing pre-injected script.');`,
};
