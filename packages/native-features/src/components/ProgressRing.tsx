import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { rpx } from '../core/theme/rpx';

const SIZE = 196;
const STROKE = 8;
const RADIUS = (SIZE - STROKE) / 2;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
/** SVG path of a circle that starts at the top. */
const CIRCLE_PATH = `M${SIZE / 2} ${STROKE / 2}a${RADIUS} ${RADIUS} 0 1 1 -0.01 0`;

type ProgressRingProps = {
  /** Progress from 0 to 1. Without it the ring is invisible, but keeps its size. */
  progress?: number;
  /** Default: the brand's gradient. */
  color?: string;
  /** Inside the ring. */
  children: ReactNode;
};

export const ProgressRing = ({ progress, color = 'url(#ring)', children }: ProgressRingProps) => (
  <View style={styles.box}>
    {progress === undefined ? null : (
      <Svg width={rpx(SIZE)} height={rpx(SIZE)} viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none" style={styles.ring}>
        <Defs>
          <LinearGradient id="ring" x1={0} y1={0} x2={1} y2={1}>
            <Stop offset={0} stopColor="#F65BFF" />
            <Stop offset={0.51} stopColor="#8B66FF" />
            <Stop offset={1} stopColor="#3CEBFF" />
          </LinearGradient>
        </Defs>
        <Path d={CIRCLE_PATH} stroke="#FFFFFF" strokeOpacity={0.1} strokeWidth={STROKE} />
        {progress > 0 ? (
          <Path
            d={CIRCLE_PATH}
            stroke={color}
            strokeWidth={STROKE}
            strokeLinecap="round"
            strokeDasharray={`${CIRCUMFERENCE * progress} ${CIRCUMFERENCE}`}
          />
        ) : null}
      </Svg>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  box: { width: rpx(SIZE), height: rpx(SIZE), alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
});
