import { Image, type ImageContentFit, type ImageStyle } from 'expo-image';
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet } from 'react-native';
import { toPlayableAddress } from '../core/localVideoUri';
import { getVideoThumbnailAsync } from './getVideoThumbnailAsync';

type AlbumVideoThumbnailProps = { uri: string; contentFit?: ImageContentFit; style?: StyleProp<ImageStyle> };

/** A still frame of a video on the phone. A grey box until it is ready, and when it can't be made. */
export function AlbumVideoThumbnail({ uri, contentFit = 'contain', style }: AlbumVideoThumbnailProps) {
  const [frame, setFrame] = useState<{ video: string; picture: string }>();
  useEffect(() => {
    let isWanted = true;
    getVideoThumbnailAsync(uri).then(
      (picture) => {
        if (isWanted) setFrame({ video: uri, picture: picture.uri });
      },
      (error) => console.warn('No frame of the video', error),
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);

  const picture = frame?.video === uri ? frame.picture : undefined;
  return <Image source={picture && toPlayableAddress(picture)} contentFit={contentFit} style={[styles.box, style]} />;
}

const styles = StyleSheet.create({ box: { backgroundColor: '#2B2B2B' } });
