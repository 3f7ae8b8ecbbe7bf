// biome-ignore lint/style/noRestrictedImports: everybody else takes the one below
import { Image as LibraryImage } from 'expo-image';
import { Image, StyleSheet } from 'react-native';
import { viewAddress } from '../files/viewAddress';
import type { PictureProps } from './Picture.types';

/** The app's own pictures would take their own size, whatever edges they are given. */
const NO_SIZE = { width: 'auto', height: 'auto' } as const;
const FADE_MS = 200;

/** A picture. Until it is there, and when it does not load, one sees what lies behind it. */
export function Picture({ source, contentFit = 'contain', style = StyleSheet.absoluteFill, ...picture }: PictureProps) {
  const { accessibilityLabel = '', isMoving, fadesIn, standIn, onLoad, ...details } = picture;
  // Lighter, for what is drawn many times and belongs to the first frame.
  if (typeof source !== 'string' && source && !isMoving && !details.contentPosition)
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
      source={typeof source === 'string' ? viewAddress(source) : [source].flat()[0]}
      placeholder={standIn}
      placeholderContentFit="contain"
      contentFit={contentFit}
      accessibilityLabel={accessibilityLabel}
      cachePolicy="memory-disk"
      // A recycled card must not show its former picture.
      recyclingKey={typeof source === 'string' ? source : null}
      transition={fadesIn ? FADE_MS : null}
      style={style}
      onLoad={onLoad && ((event) => onLoad(event.source))}
    />
  );
}
