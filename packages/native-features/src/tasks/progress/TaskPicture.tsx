import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import failedPicture from '../../assets/images/tasks/failed.webp';
import makingPicture from '../../assets/images/tasks/making.webp';
import { TaskStatus, type TaskStep } from '../../core/api/taskApi';
import { COLORS } from '../../core/look';
import { rpx } from '../../core/rpx';

const SIZE = 196;
const STROKE = 8;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
/** A circle that starts at its top. */
const CIRCLE = `M${SIZE / 2} ${STROKE / 2}a${RADIUS} ${RADIUS} 0 1 1 -0.01 0`;

type TaskPictureProps = { steps: TaskStep[]; hasFailed: boolean; source?: ImageSourcePropType };

/** The work in the making, inside a ring that closes with every finished step. */
export function TaskPicture({ steps, hasFailed, source }: TaskPictureProps) {
  const done = steps.filter(({ step_status }) => step_status === TaskStatus.SUCCESS).length;
  return (
    <View style={styles.box}>
      {steps.length > 0 ? (
        <Svg width={rpx(SIZE)} height={rpx(SIZE)} viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none" style={styles.ring}>
          <Defs>
            <LinearGradient id="ring" x1={0} y1={0} x2={1} y2={1}>
              <Stop offset={0} stopColor="#F65BFF" />
              <Stop offset={0.51} stopColor="#8B66FF" />
              <Stop offset={1} stopColor="#3CEBFF" />
            </LinearGradient>
          </Defs>
          <Path d={CIRCLE} stroke="#FFFFFF" strokeOpacity={0.1} strokeWidth={STROKE} />
          {done > 0 ? (
            <Path
              d={CIRCLE}
              stroke={hasFailed ? COLORS.danger : 'url(#ring)'}
              strokeWidth={STROKE}
              strokeLinecap="round"
              strokeDasharray={`${(LENGTH * done) / steps.length} ${LENGTH}`}
            />
          ) : null}
        </Svg>
      ) : null}
      <Image
        source={source ?? (hasFailed ? failedPicture : makingPicture)}
        resizeMode="contain"
        style={styles.picture}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: rpx(SIZE), height: rpx(SIZE), alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
  picture: { width: rpx(128), height: rpx(128) },
});
