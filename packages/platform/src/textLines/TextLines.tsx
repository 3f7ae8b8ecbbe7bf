import { Text } from 'react-native';
import type { TextLinesProps } from './TextLines.types';

/** Lays a text out and tells the lines that it got. Its font has to be loaded. */
export const TextLines = ({ text, style, onLines }: TextLinesProps) => (
  <Text
    allowFontScaling={false}
    // Android would otherwise even out the lines of a paragraph, and leave many of them short.
    textBreakStrategy="simple"
    style={style}
    onTextLayout={({ nativeEvent: { lines } }) => {
      if (lines.length > 0) onLines(lines.map((line) => line.text));
    }}
  >
    {text}
  </Text>
);
