import type { StyleProp, TextStyle } from 'react-native';

export type TextLinesProps = {
  text: string;
  /** Width, family, size and a fixed line height decide where lines end. */
  style: StyleProp<TextStyle>;
  /** Receives the lines in order, each with the line break or spaces that end it: joined they are the text again. */
  onLines: (lines: string[]) => void;
};
