import type { StatusBarStyle } from 'expo-status-bar';
import type { PageRoute } from 'native-features/src/core/navigation/openPage';
import type { PagePath } from 'native-features/src/core/navigation/pageRegistry';
import type { PlainRecord } from 'native-features/src/core/utils/records';
import type { BridgeRequest } from 'native-features/src/core/webPages/bridgePermissions';
import type { WebViewHandle } from 'platform/src/webView/WebView';

/** The screen of a web page, for the handlers of the page's messages. */
export type SiblingScreen = {
  isInFront: boolean;
  /** The visible web view. */
  getView: () => WebViewHandle | null;
  goBackInPage: () => void;
  openPage: (url: string, openType: unknown, actionType: unknown) => void;
  /** Returns to an open workbench, or opens a new one. */
  openWorkbench: (path: PagePath, params: PageRoute['params']) => void;
  /** Goes back one page, or closes the screen on the first page. */
  closePage: () => void;
  /** Parameters of the screen that are meant for the web page. */
  getGoNext: () => { hash?: string; search?: unknown } | null;
  /** Called once the page has something to show. */
  hideCover: () => void;
  setStatusBarStyle: (style: StatusBarStyle) => void;
  setBackgroundColor: (color: string) => void;
  /** The colour of Android's navigation buttons. */
  setSystemButtons: (style: 'light' | 'dark') => void;
  /** Starts or stops preloading the shop. */
  setShopEnabled: (isEnabled: boolean) => void;
  /** Empty: the default text. Null: hides the tip. */
  setPermissionTip: (text: string | null) => void;
};

export type MessageContext = {
  screen: SiblingScreen;
  /** The message comes from one of the maker's own pages. */
  isTrusted: boolean;
  /** Sends a message to `view`, by default the visible one, if it still shows the host that sent the request. */
  respond: (type: string, data?: unknown, view?: WebViewHandle | null) => void;
  /** The whole message, for fields outside of `data`. */
  message: PlainRecord;
};

export type MessageHandlers = { [type in BridgeRequest]?: (data: unknown, context: MessageContext) => unknown };
