/** Hosts of the customer service, which another company runs. Empty where there is none. */
type CustomerServiceHosts = { page: string; console: string };

type LoadDecision = 'blocked' | 'samePage' | 'sameWebView' | 'newWebView';

const containsHost = (url: string, host: string) => host !== '' && url.includes(host);

const withoutFragment = (url: string) => url.split('#', 1)[0];

const hasProtocol = (url: string) => URL.canParse(url) && Boolean(new URL(url).searchParams.get('protocol'));

/**
 * Decides how a page may open a URL. Only a new web view can send other headers. `samePage`: at most the fragment of
 * the URL changes. iOS asks about these changes, too.
 */
export function decideLoad(url: string, currentUrl: string, customerService: CustomerServiceHosts): LoadDecision {
  if (url === 'about:blank') return 'blocked';
  if (containsHost(url, customerService.page)) return 'sameWebView';
  if (containsHost(url, customerService.console)) return hasProtocol(url) ? 'sameWebView' : 'blocked';
  return withoutFragment(url) === withoutFragment(currentUrl) ? 'samePage' : 'newWebView';
}
