import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type DocumentViewHandle = {
  /** Nothing happens while the document has not loaded, and no answer comes back. */
  run: (script: string) => void;
};

export type DocumentViewProps = {
  ref?: Ref<DocumentViewHandle>;
  /** The whole document. It posts its messages through `window.ReactNativeWebView`, which is there from its start. */
  html: string;
  onMessage: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};
