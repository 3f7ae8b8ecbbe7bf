/*
 * Shows a centered title picture at a fixed size, so artwork should have proportions of about 426
 * to 111.
 */
import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet } from 'react-native';
import { rpx } from '../core/theme/rpx';

/** A tool's name as an image. */
export const TitleBg = ({ uri }: { uri?: PictureProps['source'] }) => <Picture source={uri} style={styles.title} />;

const styles = StyleSheet.create({ title: { alignSelf: 'center', width: rpx(426), height: rpx(111) } });
