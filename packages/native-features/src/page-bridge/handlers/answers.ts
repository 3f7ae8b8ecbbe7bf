import type { BridgeHandler } from 'platform/src/webView/BridgedWebView';
import { isTrustedPage } from '../trustedPages';

export const done = (data: unknown = {}) => ({ code: 200, data });
export const refused = (data: unknown = {}) => ({ code: 400, data });
export const failed = (data: unknown = {}) => ({ code: 500, data });

export const trustedOnly =
  (handler: BridgeHandler): BridgeHandler =>
  (payload, pageUrl) =>
    isTrustedPage(pageUrl) ? handler(payload, pageUrl) : refused();
