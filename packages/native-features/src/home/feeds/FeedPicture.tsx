import { Image } from 'expo-image';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { optimiseImg } from '../../core/addresses';
import type { FeedPictureProps } from './FeedPicture.types';

/** Fills its card. Until it is there, one sees what lies behind it. */
export const FeedPicture = memo(({ address, width }: FeedPictureProps) => (
  <Image
    source={{ uri: optimiseImg(address, width) }}
    cachePolicy="memory-disk"
    // A recycled card must not show its former picture.
    recyclingKey={address}
    transition={150}
    style={StyleSheet.absoluteFill}
  />
));
