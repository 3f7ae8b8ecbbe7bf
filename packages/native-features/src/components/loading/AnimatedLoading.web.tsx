import { type CSSProperties, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import brandLoading from '../../assets/images/loading/brand-loading.webp';
import { getLoadingConfig } from '../../core/config';

/** Moves by itself. The picture library, which can do more, would load before the first page. */
export function AnimatedLoading({ style }: { style?: StyleProp<ImageStyle> }) {
  const [source] = useState(() => getLoadingConfig().imageSource ?? brandLoading);
  const address = typeof source === 'object' ? source.uri : String(source);
  return <img src={address} alt="" style={{ ...(StyleSheet.flatten(style) as CSSProperties), objectFit: 'contain' }} />;
}
