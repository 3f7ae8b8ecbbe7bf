import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useAnimatedValue } from '../useAnimatedValue';
import { LoadingOverlay, type LoadingOverlayProps } from './LoadingOverlay';

export { PointerEventsType } from '../pointerEvents';

const FADE_MS = 300;

export type LoadingHandle = { show: () => void; hide: () => void };

type LoadingCompProps = LoadingOverlayProps & {
  ref?: Ref<LoadingHandle>;
  /** Read once, when the page opens. */
  withoutAnimation?: boolean;
};

/** A loading card that belongs to a page and goes with it. */
export function LoadingComp({ ref, withoutAnimation = false, pointerEvents = 'box-none', ...card }: LoadingCompProps) {
  const [fades] = useState(!withoutAnimation);
  const [phase, setPhase] = useState<'hidden' | 'shown' | 'leaving'>('hidden');
  const opacity = useAnimatedValue(fades ? 0 : 1);

  useImperativeHandle(
    ref,
    () => ({
      show: () => setPhase('shown'),
      hide: () => setPhase((current) => (fades && current !== 'hidden' ? 'leaving' : 'hidden')),
    }),
    [fades],
  );

  useEffect(() => {
    if (!fades || phase === 'hidden') return;
    const toValue = phase === 'shown' ? 1 : 0;
    const fade = Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: true });
    fade.start(({ finished }) => {
      if (finished && phase === 'leaving') setPhase('hidden');
    });
    return () => fade.stop();
  }, [fades, phase, opacity]);

  if (phase === 'hidden') return null;
  return (
    <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, { opacity }]}>
      <LoadingOverlay {...card} pointerEvents={phase === 'leaving' ? 'none' : pointerEvents} />
    </Animated.View>
  );
}
