import type { ComponentProps } from 'react';
import { Text as PlatformText } from 'react-native';

/** Text that keeps its size when the phone's font size is turned up, so that fixed layouts hold. */
export function Text({ allowFontScaling = false, ...props }: ComponentProps<typeof PlatformText>) {
  return <PlatformText {...props} allowFontScaling={allowFontScaling} />;
}
