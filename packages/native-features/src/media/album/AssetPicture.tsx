import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { COLORS } from '../../core/theme/designTokens';

type AssetPictureProps = { uri?: string; style?: PictureProps['style'] };

/**
 * A small picture of something in the album, cut to its box. The image view reads it at the size of the box, and
 * keeps it so for the next visit. Nothing fades in: a scrolled album would flicker.
 */
export const AssetPicture = ({ uri, style }: AssetPictureProps) => (
  <CoverPicture address={uri} style={[styles.picture, style]} />
);

const styles = StyleSheet.create({ picture: { backgroundColor: COLORS.raised } });
