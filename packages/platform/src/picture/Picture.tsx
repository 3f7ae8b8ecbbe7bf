// biome-ignore lint/style/noRestrictedImports: all other files use the component below
import { Image as LibraryImage } from 'expo-image';
import { Image, StyleSheet } from 'react-native';
import { toDisplayUri } from '../files/displayUri';
import type { PictureProps } from './Picture.types';

/** Overrides the original size of bundled images, which would take precedence over `left` and `right`. */
const NO_SIZE = { width: 'auto', height: 'auto' } as const;
const FADE_MS = 200;

/** An image. It is transparent until it has loaded, and after an error. */
export function Picture({ source, contentFit = 'contain', style = StyleSheet.absoluteFill, ...picture }: PictureProps) {
  const { accessibilityLabel = '', isAnimated, fadesIn, placeholder, onLoad, ...details } = picture;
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
      source={typeof source === 'string' ? toDisplayUri(source) : [source].flat()[0]}
      placeholder={placeholder}
      placeholderContentFit="contain"
      contentFit={contentFit}
      accessibilityLabel={accessibilityLabel}
      cachePolicy="memory-disk"
      // A recycled card must not show its previous image.
      recyclingKey={typeof source === 'string' ? source : null}
      transition={fadesIn ? FADE_MS : null}
      style={style}
      onLoad={onLoad && ((event) => onLoad(event.source))}
    />
  );
}
