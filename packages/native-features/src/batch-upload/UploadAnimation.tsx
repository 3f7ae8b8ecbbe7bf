import { Picture } from 'platform/src/picture/Picture';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import videoImage from '../assets/images/batch-upload/film.webp';
import mascotImage from '../assets/images/batch-upload/loading.webp';
import { useLoopingValue } from '../components/useLoopingValue';
import { rpx } from '../core/theme/rpx';

const RISE_MS = 2600;
const EASING = Easing.inOut(Easing.sin);
const HEIGHT = rpx(300);
const VIDEO_HEIGHT = rpx(88);

/** Videos rise on both sides of the mascot, one after the other. */
export const UploadAnimation = () => (
  <View aria-hidden style={styles.scene}>
    <RisingVideo tilt="-6deg" delay={0} style={styles.left} />
    <RisingVideo tilt="6deg" delay={RISE_MS / 2} style={styles.right} />
    <Picture source={mascotImage} style={styles.mascot} />
  </View>
);

type RisingVideoProps = { tilt: string; delay: number; style: { left?: number; right?: number } };

function RisingVideo({ tilt, delay, style }: RisingVideoProps) {
  const progress = useLoopingValue({ duration: RISE_MS, easing: EASING, delay });
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [HEIGHT - VIDEO_HEIGHT, 0] });
  const opacity = progress.interpolate({ inputRange: [0, 0.2, 0.75, 1], outputRange: [0, 1, 1, 0] });
  return (
    <Animated.View style={[styles.video, style, { opacity, transform: [{ translateY }, { rotate: tilt }] }]}>
      <Picture source={videoImage} style={styles.fill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  scene: { width: rpx(400), height: HEIGHT, alignItems: 'center', justifyContent: 'flex-end' },
  mascot: { width: rpx(208), height: rpx(208) },
  video: { position: 'absolute', top: 0, width: rpx(72), height: VIDEO_HEIGHT },
  left: { left: rpx(20) },
  right: { right: rpx(20) },
  fill: { flex: 1 },
});
