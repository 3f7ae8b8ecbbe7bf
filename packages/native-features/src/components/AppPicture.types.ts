import type { ImageStyle, StyleProp } from 'react-native';

export type AppPictureProps = {
  source: ImageFile;
  contentFit?: 'contain' | 'fill';
  style: StyleProp<ImageStyle>;
};
