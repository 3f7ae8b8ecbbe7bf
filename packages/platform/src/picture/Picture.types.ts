import type { ImageRequireSource, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

type PhonesOnly =
  | 'start'
  | 'end'
  | `margin${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | `padding${'Start' | 'End' | 'Horizontal' | 'Vertical'}`
  | 'borderWidth';
/** What a browser understands as well. The rest belongs to a view around the picture. */
type PictureStyle = ImageStyle & { transform?: string } & { [Name in PhonesOnly]?: never };

export type PictureProps = {
  /** One that the app carries, or the address of another. Without it only the style shows. */
  source?: ImageSourcePropType | string | null;
  /** Whole, unless told otherwise. */
  contentFit?: 'contain' | 'cover' | 'fill';
  /** What stays in sight of one that is cut off, and where one that is smaller than its box lies. */
  contentPosition?: 'bottom' | 'top right';
  /** Without it the picture fills its card. */
  style?: StyleProp<PictureStyle>;
  /** Most pictures stand beside words that say the same: screen readers pass over one without a label. */
  accessibilityLabel?: string;
  blurRadius?: number;
  /** For one that the app carries. Others move by themselves. */
  isMoving?: boolean;
  /** On phones. */
  fadesIn?: boolean;
  /** Shows until the picture has come. */
  standIn?: ImageRequireSource;
  /** Hears the picture's own size. */
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
};
