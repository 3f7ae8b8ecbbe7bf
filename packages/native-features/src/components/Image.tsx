// biome-ignore lint/style/noRestrictedImports: everybody else takes the one below
import { type ImageProps, Image as LibraryImage } from 'expo-image';

/** Most pictures stand beside words that say the same: screen readers pass over one without a label. */
export const Image = (props: ImageProps) => <LibraryImage accessibilityLabel="" {...props} />;
