import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { rpx } from '../core/theme/rpx';

const SIZE = 196;
const STROKE = 8;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
/** A circle that starts at its top. */
const CIRCLE = `M${SIZE / 2} ${STROKE / 2}a${RADIUS} ${RADIUS} 0 1 1 -0.01 0`;

type ProgressRingProps = {
  /** From 0 to 1. Without it there is only the place of the ring. */
  share?: number;
  /** In place of the brand's gradient. */
  color?: string;
  /** In its middle. */
  children: ReactNode;
};

/** Closes as the work gets on. */
export const ProgressRing = ({ share, color = 'url(#ring)', children }: ProgressRingProps) => (
  <View style={styles.box}>
    {share === undefined ? null : (
      <Svg width={rpx(SIZE)} height={rpx(SIZE)} viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none" style={styles.ring}>
        <Defs>
          <LinearGradient id="ring" x1={0} y1={0} x2={1} y2={1}>
            <Stop offset={0} stopColor="#F65BFF" />
            <Stop offset={0.51} stopColor="#8B66FF" />
            <Stop offset={1} stopColor="#3CEBFF" />
          </LinearGradient>
        </Defs>
        <Path d={CIRCLE} stroke="#FFFFFF" strokeOpacity={0.1} strokeWidth={STROKE} />
        {share > 0 ? (
          <Path
            d={CIRCLE}
            stroke={color}
            strokeWidth={STROKE}
            strokeLinecap="round"
            strokeDasharray={`${LENGTH * share} ${LENGTH}`}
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
