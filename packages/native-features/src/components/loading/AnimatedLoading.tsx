import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { useState } from 'react';
import brandLoading from '../../assets/images/loading/brand-loading.webp';
import { getLoadingConfig } from '../../core/config';

export function AnimatedLoading({ style }: Pick<PictureProps, 'style'>) {
  const [source] = useState(() => getLoadingConfig().imageSource ?? brandLoading);
  return <Picture isAnimated source={source} style={style} />;
}
