import { memo } from 'react';
import { Image } from 'react-native';
import type { AppPictureProps } from './AppPicture.types';

/** A picture that the app carries, for what is drawn many times or belongs to the first frame. */
export const AppPicture = memo(({ source, contentFit = 'contain', style }: AppPictureProps) => (
  <Image source={source} resizeMode={contentFit === 'fill' ? 'stretch' : contentFit} fadeDuration={0} style={style} />
));
