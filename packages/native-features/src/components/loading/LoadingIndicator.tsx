import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { getLoadingConfig } from '../../core/config';
import { replaceable } from '../hostParts';
import { AnimatedLoading } from './AnimatedLoading';

/** The moving sign for "please wait", or what the app puts in its place. */
export const LoadingIndicator = replaceable('Loading', UsualIndicator);

function UsualIndicator({ style }: { style?: StyleProp<ImageStyle> }) {
  const [configured] = useState(() => getLoadingConfig().renderIndicator?.());
  return configured ?? <AnimatedLoading style={style} />;
}
