import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import brandLoading from '../../assets/images/loading/brand-loading.webp';
import { getLoadingConfig } from '../../core/config';
import { Image } from '../Image';

export function AnimatedLoading({ style, autoPlay = true }: { style?: StyleProp<ImageStyle>; autoPlay?: boolean }) {
  const [source] = useState(() => getLoadingConfig().imageSource ?? brandLoading);
  return <Image source={source} style={style} contentFit="contain" autoplay={autoPlay} transition={null} />;
}
