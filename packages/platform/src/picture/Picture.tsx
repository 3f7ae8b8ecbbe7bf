// biome-ignore lint/style/noRestrictedImports: all other files use the component below
import { Image as LibraryImage } from 'expo-image';
import { Image, StyleSheet } from 'react-native';
import { toDisplayUri } from '../files/displayUri';
import type { PictureProps } from './Picture.types';
import { useStableUrl } from './useStableUrl';

/** Overrides the original size of bundled images, which would take precedence over `left` and `right`. */
const NO_SIZE = { width: 'auto', height: 'auto' } as const;
const FADE_MS = 200;

/** An image. It is transparent until it has loaded, and after an error. */
export function Picture({ source, contentFit = 'contain', style = StyleSheet.absoluteFill, ...picture }: PictureProps) {
  const { accessibilityLabel = '', isAnimated, fadesIn, placeholder, onLoad, onError, ...details } = picture;
  const { id, url, handleError } = useStableUrl(typeof source === 'string' ? source : '', onError);
  // React Native's own component is faster and shows bundled images in the first frame.
  if (typeof source !== 'string' && source && !isAnimated && !details.contentPosition)
    return (
      <Image
        source={source}
        resizeMode={contentFit === 'fill' ? 'stretch' : contentFit}
        fadeDuration={0}
        accessibilityLabel={accessibilityLabel}
        style={[NO_SIZE, style]}
      />
    );
  return (
    <LibraryImage
      {...details}
      // With the id as its key, the cached file also serves URLs with another signature.
      source={url ? { uri: toDisplayUri(url), cacheKey: id } : [source].flat()[0]}
      placeholder={placeholder}
      placeholderContentFit="contain"
      contentFit={contentFit}
      accessibilityLabel={accessibilityLabel}
      cachePolicy="memory-disk"
      // A recycled card must not show its previous image.
      recyclingKey={id || null}
      transition={fadesIn ? FADE_MS : null}
      style={style}
      onLoad={onLoad && ((event) => onLoad(event.source))}
      onError={handleError}
    />
  );
}
