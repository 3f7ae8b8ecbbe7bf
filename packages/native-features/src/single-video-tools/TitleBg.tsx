import type { ImageProps } from 'expo-image';
import { StyleSheet } from 'react-native';
import { Image } from '../components/Image';
import { rpx } from '../core/look/rpx';

/** The artwork with a tool's name. */
export const TitleBg = ({ uri }: { uri?: ImageProps['source'] }) => (
  <Image source={uri} contentFit="contain" style={styles.title} />
);

const styles = StyleSheet.create({ title: { alignSelf: 'center', width: rpx(426), height: rpx(111) } });
