import type { StyleProp, TextStyle } from 'react-native';

export type TextLinesProps = {
  text: string;
  /** Has to set the width, the font and a fixed line height. */
  style: StyleProp<TextStyle>;
  /** Gets the lines including the spaces or line breaks at their ends. Joined, they are the text again. */
  onLines: (lines: string[]) => void;
};
