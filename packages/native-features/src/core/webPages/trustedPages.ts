import { isOnHost } from 'platform/src/webView/webAddress';
import { getWebViewConfig } from '../config';

export const getTrustedH5Hosts = () => getWebViewConfig().trustedH5Hosts ?? [];

/** The maker's own pages: only these learn who the user is. */
export const isTrustedPage = (pageUrl: string) => isOnHost(pageUrl, getTrustedH5Hosts());
