import type { ImageSource } from 'expo-image';
import { Image } from 'native-features/src/components/Image';
import { useResponsiveStrategies } from 'native-features/src/core/look/responsive';
import { StyleSheet, View } from 'react-native';

/** Lies over a page that has nothing to show yet. Touches reach the page. */
export function LoadingCover({ source, backgroundColor }: { source: ImageSource | number; backgroundColor: string }) {
  const { rpx } = useResponsiveStrategies().fixedContent;
  return (
    <View testID="web-page-loading" pointerEvents="none" style={[styles.cover, { backgroundColor }]}>
      <Image source={source} contentFit="contain" style={{ width: '100%', height: rpx(300) }} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
