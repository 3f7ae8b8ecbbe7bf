import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { getLoadingConfig } from '../../core/config';
import { overridable } from '../overrides';
import { AnimatedLoading } from './AnimatedLoading';

/** The moving sign for "please wait", or what the app puts in its place. */
export const LoadingIndicator = overridable('Loading', UsualIndicator);

function UsualIndicator({ style }: Pick<PictureProps, 'style'>) {
  const [configured] = useState(() => getLoadingConfig().renderIndicator?.());
  return configured ?? <AnimatedLoading style={style} />;
}
