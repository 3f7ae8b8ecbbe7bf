import type { ImageRequireSource, ImageStyle, StyleProp } from 'react-native';

export type AppPictureProps = {
  source: ImageRequireSource;
  contentFit?: 'contain' | 'fill';
  style: StyleProp<ImageStyle>;
};
