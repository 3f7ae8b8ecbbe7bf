import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { optimiseImg } from '../core/values/addresses';
import { Image } from './Image';
import type { RemotePictureProps } from './RemotePicture.types';

const FADE_MS = 150;

/** A picture of the service. Until it is there, and when it does not load, one sees what lies behind it. */
export const RemotePicture = memo(
  ({ address, width, contentFit, style = StyleSheet.absoluteFill, fadesIn, onLoad, onError }: RemotePictureProps) => (
    <Image
      source={{ uri: optimiseImg(address, width) }}
      contentFit={contentFit}
      cachePolicy="memory-disk"
      // A recycled card must not show its former picture.
      recyclingKey={address}
      transition={fadesIn ? FADE_MS : null}
      style={style}
      onLoad={onLoad && (({ source }) => onLoad(source))}
      onError={onError}
    />
  ),
);
