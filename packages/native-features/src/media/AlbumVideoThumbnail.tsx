import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet } from 'react-native';
import { COLORS } from '../core/theme/designTokens';
import { toPlayableUri } from '../core/utils/localVideoUri';
import { useVideoFrame } from './useVideoFrame';

type AlbumVideoThumbnailProps = Pick<PictureProps, 'contentFit' | 'style'> & { uri: string };

/** A frame of a local video. Shows a grey box while the frame loads, and if that fails. */
export function AlbumVideoThumbnail({ uri, contentFit, style }: AlbumVideoThumbnailProps) {
  const frameUri = useVideoFrame(uri);
  return <Picture source={frameUri && toPlayableUri(frameUri)} contentFit={contentFit} style={[styles.box, style]} />;
}

const styles = StyleSheet.create({ box: { backgroundColor: COLORS.raised } });
