import { useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { RotatingViewProps } from './RotatingView.types';

const FULL_TURN = { transform: ['rotate(0deg)', 'rotate(360deg)'] };

/** Turns about its middle without end. The browser does it beside the page's own work. */
export function RotatingView({ duration, isTurning = true, style, children }: RotatingViewProps) {
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    if (!isTurning) return;
    const element = view.current as unknown as HTMLElement;
    const turning = element.animate(FULL_TURN, { duration, iterations: Number.POSITIVE_INFINITY });
    return () => turning.cancel();
  }, [duration, isTurning]);

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
