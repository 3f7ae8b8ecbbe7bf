import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet } from 'react-native';
import { COLORS } from '../core/theme/designTokens';
import { toPlayableUri } from '../core/utils/localVideoUri';
import { useVideoFrame } from './useVideoFrame';

type AlbumVideoThumbnailProps = Pick<PictureProps, 'contentFit' | 'style'> & { uri: string };

/** A still frame of a video on the phone. A grey box until it is ready, and when it can't be made. */
export function AlbumVideoThumbnail({ uri, contentFit, style }: AlbumVideoThumbnailProps) {
  const picture = useVideoFrame(uri);
  return <Picture source={picture && toPlayableUri(picture)} contentFit={contentFit} style={[styles.box, style]} />;
}

const styles = StyleSheet.create({ box: { backgroundColor: COLORS.raised } });
