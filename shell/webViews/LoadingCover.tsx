import { useResponsiveStrategies } from 'native-features/src/core/theme/responsive';
import { Picture } from 'platform/src/picture/Picture';
import type { PictureProps } from 'platform/src/picture/Picture.types';
import { StyleSheet, View } from 'react-native';

/** Covers a page while it loads. Touches reach the page. */
export function LoadingCover({ source, backgroundColor }: { source: PictureProps['source']; backgroundColor: string }) {
  const { rpx } = useResponsiveStrategies().fixedContent;
  return (
    <View testID="web-page-loading" pointerEvents="none" style={[styles.cover, { backgroundColor }]}>
      <Picture isAnimated source={source} style={{ width: '100%', height: rpx(300) }} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
