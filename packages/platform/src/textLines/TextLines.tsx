import { Text } from 'react-native';
import type { TextLinesProps } from './TextLines.types';

/** Shows a text and reports where its lines break. Load the font first. */
export const TextLines = ({ text, style, onLines }: TextLinesProps) => (
  <Text
    allowFontScaling={false}
    // By default Android balances the lines of a paragraph, which makes many of them short.
    textBreakStrategy="simple"
    style={style}
    onTextLayout={({ nativeEvent: { lines } }) => {
      if (lines.length > 0) onLines(lines.map((line) => line.text));
    }}
  >
    {text}
  </Text>
);
