import { isOnHost } from 'platform/src/webView/webUrl';
import { getWebViewConfig } from '../config';

export const getTrustedH5Hosts = () => getWebViewConfig().trustedH5Hosts ?? [];

/** Only the maker's own pages may know who the user is. */
export const isTrustedPage = (pageUrl: string) => isOnHost(pageUrl, getTrustedH5Hosts());
