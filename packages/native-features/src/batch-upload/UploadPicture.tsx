import { Picture } from 'platform/src/picture/Picture';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import filmPicture from '../assets/images/batch-upload/film.webp';
import helperPicture from '../assets/images/batch-upload/loading.webp';
import { useLoopingValue } from '../components/useLoopingValue';
import { rpx } from '../core/theme/rpx';

const RISE_MS = 2600;
const EASING = Easing.inOut(Easing.sin);
const HEIGHT = rpx(300);
const FILM_HEIGHT = rpx(88);

/** Films rise past our helper, on one side and then on the other. */
export const UploadPicture = () => (
  <View aria-hidden style={styles.scene}>
    <RisingFilm tilt="-6deg" delay={0} style={styles.left} />
    <RisingFilm tilt="6deg" delay={RISE_MS / 2} style={styles.right} />
    <Picture source={helperPicture} style={styles.helper} />
  </View>
);

type RisingFilmProps = { tilt: string; delay: number; style: { left?: number; right?: number } };

function RisingFilm({ tilt, delay, style }: RisingFilmProps) {
  const way = useLoopingValue({ duration: RISE_MS, easing: EASING, delay });
  const translateY = way.interpolate({ inputRange: [0, 1], outputRange: [HEIGHT - FILM_HEIGHT, 0] });
  const opacity = way.interpolate({ inputRange: [0, 0.2, 0.75, 1], outputRange: [0, 1, 1, 0] });
  return (
    <Animated.View style={[styles.film, style, { opacity, transform: [{ translateY }, { rotate: tilt }] }]}>
      <Picture source={filmPicture} style={styles.fill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  scene: { width: rpx(400), height: HEIGHT, alignItems: 'center', justifyContent: 'flex-end' },
  helper: { width: rpx(208), height: rpx(208) },
  film: { position: 'absolute', top: 0, width: rpx(72), height: FILM_HEIGHT },
  left: { left: rpx(20) },
  right: { right: rpx(20) },
  fill: { flex: 1 },
});
