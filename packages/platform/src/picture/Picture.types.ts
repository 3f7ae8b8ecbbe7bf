import type { ImageRequireSource, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

type PhonesOnly =
  | 'start'
  | 'end'
  | `margin${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | `padding${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | 'borderWidth';
/** Only what browsers understand too. Other styles belong to a view around the image. */
type PictureStyle = ImageStyle & { transform?: string } & { [Name in PhonesOnly]?: never };

export type PictureProps = {
  /** A bundled image or a URI. Without it only the style shows. */
  source?: ImageSourcePropType | string | null;
  /** Default: `contain`. */
  contentFit?: 'contain' | 'cover' | 'fill';
  /** Which part of a cropped image shows, and where a smaller image stands in its box. */
  contentPosition?: 'bottom' | 'top right';
  /** Default: fills the parent. */
  style?: StyleProp<PictureStyle>;
  /** Screen readers skip an image without a label: most images stand beside a text that says the same. */
  accessibilityLabel?: string;
  blurRadius?: number;
  /** Plays an animated bundled image. Other images play in any case. */
  isMoving?: boolean;
  /** Only on phones. */
  fadesIn?: boolean;
  /** Shows until the image has loaded. */
  standIn?: ImageRequireSource;
  /** Gets the image's own size. */
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
};
