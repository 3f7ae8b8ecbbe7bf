import { createStore } from 'zustand';

type WebviewState = {
  /** 1 while the page in front wants to be told of back presses instead of being left. */
  needIntercept: 0 | 1;
  /** "inverted" until a page chose another one. */
  statusBarStyle: 'inverted' | 'dark' | 'light';
  /** Closes the screen in front. */
  closeWindowHandler: (() => Promise<void>) | null;
  /** These two belong to the sibling product's pages. */
  currentUrl: string;
  navigationAction: string;
};

/** What the web view in front and the pages' requests need to know of each other. */
export const WebviewStore = createStore<WebviewState>()(() => ({
  needIntercept: 0,
  statusBarStyle: 'inverted',
  closeWindowHandler: null,
  currentUrl: '',
  navigationAction: '',
}));

/** For when the page that wanted the back presses is gone: it cannot give them back. */
export const stopInterceptingBack = () => WebviewStore.setState({ needIntercept: 0 });
