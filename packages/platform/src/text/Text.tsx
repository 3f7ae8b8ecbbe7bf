import type { ComponentProps } from 'react';
import { Text as PlatformText } from 'react-native';

/** Ignores the font size in the phone's settings, as larger texts would break fixed layouts. */
export function Text({ allowFontScaling = false, ...props }: ComponentProps<typeof PlatformText>) {
  return <PlatformText {...props} allowFontScaling={allowFontScaling} />;
}
