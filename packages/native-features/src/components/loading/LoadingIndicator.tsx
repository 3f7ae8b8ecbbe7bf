import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { getLoadingConfig } from '../../core/config';
import { AnimatedLoading } from './AnimatedLoading';

/** The moving sign for "please wait", or what the app puts in its place. */
export function LoadingIndicator({ style }: { style?: StyleProp<ImageStyle> }) {
  const [configured] = useState(() => getLoadingConfig().renderIndicator?.());
  return configured ?? <AnimatedLoading style={style} />;
}
