import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MusicNoteIcon } from '../components/icons';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { AlbumVideoThumbnail } from '../media/AlbumVideoThumbnail';
import { VideoThumbnailImage } from '../media/VideoThumbnailImage';
import { getPreviewUri, type MentionableFile } from './attachments';

type AttachmentThumbnailProps = {
  attachment: MentionableFile;
  isInvalid: boolean;
  style: StyleProp<ViewStyle>;
  /** Drawn over the thumbnail. */
  children?: ReactNode;
};

export const AttachmentThumbnail = ({ attachment, isInvalid, style, children }: AttachmentThumbnailProps) => (
  <View style={[styles.box, style]}>
    <Thumbnail attachment={attachment} />
    {children}
    {isInvalid ? <View testID="invalid-attachment" style={[StyleSheet.absoluteFill, styles.invalid]} /> : null}
  </View>
);

function Thumbnail({ attachment }: { attachment: MentionableFile }) {
  const { file_type, cover_uri, uri, localUri = '' } = attachment;
  if (file_type === 'audio') return <MusicNoteIcon width={rpx(40)} height={rpx(40)} color={COLORS.text} />;
  return file_type === 'video' ? (
    <AlbumVideoThumbnail uri={getPreviewUri(attachment)} contentFit="cover" style={StyleSheet.absoluteFill} />
  ) : (
    <VideoThumbnailImage uri={cover_uri || uri || localUri} contentFit="cover" style={StyleSheet.absoluteFill} />
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  invalid: { borderWidth: rpx(3), borderRadius: rpx(RADII.tile), borderColor: '#FF4D4F' },
});
