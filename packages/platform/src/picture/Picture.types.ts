import type { ImageRequireSource, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

type PhoneOnlyStyle =
  | 'start'
  | 'end'
  | `margin${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | `padding${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | 'borderWidth';
/** Only styles that browsers support too. Put others on a view around the image. */
type PictureStyle = ImageStyle & { transform?: string } & { [Name in PhoneOnlyStyle]?: never };

export type PictureProps = {
  /** A bundled image or a URI. Without it, only the style is visible. */
  source?: ImageSourcePropType | string | null;
  /** Default: `contain`. */
  contentFit?: 'contain' | 'cover' | 'fill';
  /** The alignment of the image in its box. Default: centred. */
  contentPosition?: 'bottom' | 'top right';
  /** Default: fills the parent. */
  style?: StyleProp<PictureStyle>;
  /** Screen readers skip an image without a label: most images are next to a text with the same meaning. */
  accessibilityLabel?: string;
  blurRadius?: number;
  /** Needed for animated bundled images. Other animated images play without it. */
  isAnimated?: boolean;
  /** Has no effect in browsers. */
  fadesIn?: boolean;
  /** Visible until the image has loaded. */
  placeholder?: ImageRequireSource;
  /** Gets the original size of the image. */
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
};
