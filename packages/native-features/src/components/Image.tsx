// biome-ignore lint/style/noRestrictedImports: everybody else takes the one below
import { type ImageProps, Image as LibraryImage } from 'expo-image';
import { secureAddress } from 'platform/src/files/secureAddress';

function toSecure(source: ImageProps['source']): ImageProps['source'] {
  if (typeof source === 'string') return secureAddress(source);
  const isAddressed = typeof source === 'object' && source !== null && 'uri' in source && source.uri;
  return isAddressed ? { ...source, uri: secureAddress(isAddressed) } : source;
}

/** Most pictures stand beside words that say the same: screen readers pass over one without a label. */
export const Image = ({ source, ...props }: ImageProps) => (
  <LibraryImage accessibilityLabel="" source={toSecure(source)} {...props} />
);
