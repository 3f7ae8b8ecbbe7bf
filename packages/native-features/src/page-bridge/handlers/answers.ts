import { isTrustedPage } from '../../core/webPages/trustedPages';
import type { BridgeHandler } from '../BridgedWebView';

export const done = (data: unknown = {}) => ({ code: 200, data });
export const refused = (data: unknown = {}) => ({ code: 400, data });
export const failed = (data: unknown = {}) => ({ code: 500, data });

export const trustedOnly =
  (handler: BridgeHandler): BridgeHandler =>
  (payload, page) =>
    isTrustedPage(page.url) ? handler(payload, page) : refused();

/** A page that was left still runs, but the user would take its doing for that of the page in front. */
export const inFrontOnly = (handlers: Record<string, BridgeHandler>) =>
  Object.fromEntries(
    Object.entries(handlers).map(([name, handler]): [string, BridgeHandler] => [
      name,
      (payload, page) => (page.isInFront ? handler(payload, page) : refused()),
    ]),
  );
