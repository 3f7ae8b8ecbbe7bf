import { LinearGradient } from 'expo-linear-gradient';
import { useIsFocused } from 'expo-router';
import { RotatingView } from 'platform/src/rotatingView/RotatingView';
import { type ReactNode, useDeferredValue, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Polygon, Stop, LinearGradient as SvgGradient } from 'react-native-svg';

const ROTATION_MS = 2200;
const BASE_COLORS = ['#1DE4E6', '#42BAFF', '#8566FF'] as const;
const BASE_OPACITY = 0.55;
const STOPS = [
  { offset: 0, color: '#1DE4E6', opacity: 0 },
  { offset: 0.2, color: '#1DE4E6', opacity: 0.8 },
  { offset: 0.48, color: '#D5F8FF', opacity: 1 },
  { offset: 0.74, color: '#8566FF', opacity: 0.86 },
  { offset: 1, color: '#8566FF', opacity: 0 },
];
/** Degrees. The beam opens upwards. */
const BEAM_EDGES = [-153, -27];

/** Returns a square that covers the frame at every rotation, and the corners of the triangular beam inside it. */
export function getExperienceConicBeamAnimation(width: number, height: number) {
  const beamSize = 2 * Math.max(width, height);
  const centre = beamSize / 2;
  const edges = BEAM_EDGES.map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return `${centre + beamSize * Math.cos(angle)},${centre + beamSize * Math.sin(angle)}`;
  });
  return {
    beamSize,
    left: (width - beamSize) / 2,
    top: (height - beamSize) / 2,
    wedgePoints: [`${centre},${centre}`, ...edges].join(' '),
  };
}

type ExperienceCardFrameProps = {
  width: number;
  height: number;
  borderRadius: number;
  isOnScreen: boolean;
  children: ReactNode;
};

/** A beam of light rotates behind the card. It is visible only along the card's border. */
export function ExperienceCardFrame({ width, height, borderRadius, isOnScreen, children }: ExperienceCardFrameProps) {
  const isFocused = useIsFocused();
  // Rendered after the home's first frame, which is faster without the beam.
  const hasBeam = useDeferredValue(true, false);
  const gradientId = `experienceConicBeamGradient${useId()}`;
  const { beamSize, left, top, wedgePoints } = getExperienceConicBeamAnimation(width, height);
  return (
    <View style={[styles.frame, { width, height, borderRadius }]}>
      <LinearGradient colors={BASE_COLORS} start={START} end={END} style={styles.base} />
      {hasBeam ? (
        <RotatingView duration={ROTATION_MS} isRotating={isOnScreen && isFocused} style={[styles.beam, { left, top }]}>
          <Svg width={beamSize} height={beamSize}>
            <Defs>
              <SvgGradient id={gradientId} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={beamSize} y2={0}>
                {STOPS.map(({ offset, color, opacity }) => (
                  <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
                ))}
              </SvgGradient>
            </Defs>
            <Polygon points={wedgePoints} fill={`url(#${gradientId})`} />
          </Svg>
        </RotatingView>
      ) : null}
      {children}
    </View>
  );
}

const START = { x: 0, y: 0 };
const END = { x: 1, y: 1 };

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  beam: { position: 'absolute', pointerEvents: 'none' },
  base: { ...StyleSheet.absoluteFill, opacity: BASE_OPACITY },
});
