import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import { getLoadingConfig } from '../../core/config';
import { overridable } from '../overrides';
import { AnimatedLoading } from './AnimatedLoading';

/** The animated loading image. Host apps can replace it. */
export const LoadingIndicator = overridable('Loading', DefaultIndicator);

function DefaultIndicator({ style }: Pick<PictureProps, 'style'>) {
  const [configured] = useState(() => getLoadingConfig().renderIndicator?.());
  return configured ?? <AnimatedLoading style={style} />;
}
