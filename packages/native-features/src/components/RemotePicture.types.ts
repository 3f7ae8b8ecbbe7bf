import type { ImageStyle, StyleProp } from 'react-native';

export type RemotePictureProps = {
  address?: string;
  /** In which it shows: the picture is asked for in that size. Without it, it comes as it is. */
  width?: number;
  contentFit?: 'cover' | 'contain';
  /** Without it the picture fills its card. */
  style?: StyleProp<ImageStyle>;
  /** On phones. */
  fadesIn?: boolean;
  /** Hears the picture's own size. */
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
};
