/** Hosts of the customer service, which another company runs. Empty where there is none. */
type CustomerServiceHosts = { page: string; console: string };

type LoadDecision = 'refused' | 'samePage' | 'inPlace' | 'anew';

const names = (url: string, host: string) => host !== '' && url.includes(host);

const withoutFragment = (url: string) => url.split('#', 1)[0];

const hasProtocol = (url: string) => URL.canParse(url) && Boolean(new URL(url).searchParams.get('protocol'));

/**
 * What happens when a page wants to go to another address. "anew" stands for a fresh web view, which gets the headers
 * that the new address may have. iPhones ask for steps inside the page as well, which load nothing.
 */
export function decideLoad(url: string, currentUrl: string, customerService: CustomerServiceHosts): LoadDecision {
  if (url === 'about:blank') return 'refused';
  if (names(url, customerService.page)) return 'inPlace';
  if (names(url, customerService.console)) return hasProtocol(url) ? 'inPlace' : 'refused';
  return withoutFragment(url) === withoutFragment(currentUrl) ? 'samePage' : 'anew';
}
