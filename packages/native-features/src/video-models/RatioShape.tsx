import { StyleSheet, View } from 'react-native';
import { rpx } from '../core/theme/rpx';
import { getProportion } from './videoParams';

const WIDEST = 52;
const HIGHEST = 56;

/** Shows a ratio like "16:9". What is none, like "adaptive", fills the place. */
export function RatioShape({ ratio }: { ratio: string }) {
  const proportion = getProportion(ratio);
  return (
    <View
      style={[
        styles.shape,
        proportion !== undefined &&
          (proportion >= 1 ? { height: rpx(WIDEST / proportion) } : { width: rpx(HIGHEST * proportion) }),
      ]}
    />
  );
}

const styles = StyleSheet.create({
  shape: {
    width: rpx(WIDEST),
    height: rpx(HIGHEST),
    borderWidth: rpx(2),
    borderRadius: rpx(4),
    borderColor: '#CFDAE3',
    backgroundColor: '#474C56',
  },
});
