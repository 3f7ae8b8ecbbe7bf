import type { ImageErrorEventData, ImageProps } from 'expo-image';
import { useState } from 'react';
import defaultPicture from '../assets/images/ic_default.webp';
import { toPlayableAddress } from '../core/values/localVideoUri';
import { replaceable } from './hostParts';
import { Image } from './Image';

type PackagedImage = typeof defaultPicture;

type CustomImageProps = Omit<ImageProps, 'source' | 'defaultSource'> & {
  /** Some lists keep a packaged image where others have an address. */
  source?: PackagedImage | { uri?: string | PackagedImage | null } | null;
  /** Shown while the picture loads, and instead of one that is missing or does not load. */
  defaultSource?: PackagedImage | { uri: string };
};

/** A picture from the network or the package, kept in memory and on disk. */
export const CustomImage = replaceable('CustomImage', UsualCustomImage);

function UsualCustomImage({
  source,
  defaultSource = defaultPicture,
  contentFit = 'cover',
  onError,
  ...rest
}: CustomImageProps) {
  const uri = typeof source === 'object' ? source?.uri : source;
  const [attempt, setAttempt] = useState({ uri, hasFailed: false });
  if (attempt.uri !== uri) setAttempt({ uri, hasFailed: false });

  const isMissing = attempt.hasFailed || !uri;
  const picture = typeof uri === 'string' ? { ...(source as object), uri: toPlayableAddress(uri) } : uri;

  function showDefault(event: ImageErrorEventData) {
    setAttempt({ uri, hasFailed: true });
    onError?.(event);
  }

  return (
    <Image
      source={isMissing ? defaultSource : picture}
      // In a browser the same picture as source and placeholder fades itself out.
      placeholder={isMissing ? null : defaultSource}
      placeholderContentFit="contain"
      contentFit={isMissing ? 'contain' : contentFit}
      transition={200}
      cachePolicy="memory-disk"
      // A recycled list row must not show its former picture while the new one loads.
      recyclingKey={typeof uri === 'string' ? uri : null}
      onError={showDefault}
      {...rest}
    />
  );
}
