import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet } from 'react-native';
import { CoverPicture } from '../../components/CoverPicture';
import { COLORS } from '../../core/theme/designTokens';

type AssetPictureProps = { uri?: string; style?: PictureProps['style'] };

/** The thumbnail of a file or an album. Does not fade in, as a scrolled album would flicker. */
export const AssetPicture = ({ uri, style }: AssetPictureProps) => (
  <CoverPicture uri={uri} style={[styles.picture, style]} />
);

const styles = StyleSheet.create({ picture: { backgroundColor: COLORS.raised } });
