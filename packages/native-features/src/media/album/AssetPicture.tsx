import type { ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';
import { StyleSheet } from 'react-native';
import { CustomImage } from '../../components/CustomImage';
import { COLORS } from '../../core/look/look';

type AssetPictureProps = { uri?: string; style?: StyleProp<ImageStyle> };

/**
 * A small picture of something in the album, cut to its box. The image view reads it at the size of the box, and
 * keeps it so for the next visit. Nothing fades in: a scrolled album would flicker.
 */
export const AssetPicture = ({ uri, style }: AssetPictureProps) => (
  <CustomImage source={{ uri }} placeholder={null} transition={0} style={[styles.picture, style]} />
);

const styles = StyleSheet.create({ picture: { backgroundColor: COLORS.raised } });
