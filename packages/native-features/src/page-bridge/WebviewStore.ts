import { createStore } from 'zustand';

type WebviewState = {
  /** 1 while the web page in front handles back presses itself. */
  needIntercept: 0 | 1;
  /** `inverted` until a page sets another style. */
  statusBarStyle: 'inverted' | 'dark' | 'light';
  /** Closes the web view in front. */
  closeWindowHandler: (() => Promise<void>) | null;
  /** `currentUrl` and `navigationAction` are for the pages of the sibling product. */
  currentUrl: string;
  navigationAction: string;
};

/** The state that the web view in front shares with the bridge handlers. */
export const WebviewStore = createStore<WebviewState>()(() => ({
  needIntercept: 0,
  statusBarStyle: 'inverted',
  closeWindowHandler: null,
  currentUrl: '',
  navigationAction: '',
}));

/** Call it when the web page changes, as the previous page can no longer reset `needIntercept`. */
export const stopInterceptingBack = () => WebviewStore.setState({ needIntercept: 0 });
