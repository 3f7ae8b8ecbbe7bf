import type { ImageContentFit, ImageStyle } from 'expo-image';
import { type StyleProp, StyleSheet } from 'react-native';
import { Image } from '../components/Image';
import { COLORS } from '../core/look/look';
import { toPlayableAddress } from '../core/values/localVideoUri';
import { useVideoFrame } from './useVideoFrame';

type AlbumVideoThumbnailProps = { uri: string; contentFit?: ImageContentFit; style?: StyleProp<ImageStyle> };

/** A still frame of a video on the phone. A grey box until it is ready, and when it can't be made. */
export function AlbumVideoThumbnail({ uri, contentFit = 'contain', style }: AlbumVideoThumbnailProps) {
  const picture = useVideoFrame(uri);
  return <Image source={picture && toPlayableAddress(picture)} contentFit={contentFit} style={[styles.box, style]} />;
}

const styles = StyleSheet.create({ box: { backgroundColor: COLORS.raised } });
