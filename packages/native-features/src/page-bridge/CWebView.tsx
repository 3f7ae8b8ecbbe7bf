import { BridgedWebView, type BridgedWebViewProps } from './BridgedWebView';
import { identityHandlers } from './handlers/identityHandlers';
import { mediaHandlers } from './handlers/mediaHandlers';
import { phoneHandlers } from './handlers/phoneHandlers';
import { screenHandlers } from './handlers/screenHandlers';

const handlers = { ...identityHandlers, ...screenHandlers, ...phoneHandlers, ...mediaHandlers };

/** A web view whose pages can call all handlers of the app. */
export const CWebView = (props: Omit<BridgedWebViewProps, 'handlers'>) => (
  <BridgedWebView {...props} handlers={handlers} />
);
