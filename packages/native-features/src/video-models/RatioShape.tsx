import { StyleSheet, View } from 'react-native';
import { rpx } from '../core/theme/rpx';
import { parseRatio } from './videoParams';

const MAX_WIDTH = 52;
const MAX_HEIGHT = 56;

/** A rectangle with a ratio like "16:9". For other texts, like "adaptive", it has the maximum size. */
export function RatioShape({ ratio }: { ratio: string }) {
  const aspectRatio = parseRatio(ratio);
  return (
    <View
      style={[
        styles.shape,
        aspectRatio !== undefined &&
          (aspectRatio >= 1 ? { height: rpx(MAX_WIDTH / aspectRatio) } : { width: rpx(MAX_HEIGHT * aspectRatio) }),
      ]}
    />
  );
}

const styles = StyleSheet.create({
  shape: {
    width: rpx(MAX_WIDTH),
    height: rpx(MAX_HEIGHT),
    borderWidth: rpx(2),
    borderRadius: rpx(4),
    borderColor: '#CFDAE3',
    backgroundColor: '#474C56',
  },
});
