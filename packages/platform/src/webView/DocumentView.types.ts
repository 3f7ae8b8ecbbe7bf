import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type DocumentViewHandle = {
  /** Runs a script in the document, without a result. Does nothing until the document has loaded. */
  run: (script: string) => void;
};

export type DocumentViewProps = {
  ref?: Ref<DocumentViewHandle>;
  /** The whole document. It sends messages by `window.ReactNativeWebView.postMessage`. */
  html: string;
  onMessage: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};
