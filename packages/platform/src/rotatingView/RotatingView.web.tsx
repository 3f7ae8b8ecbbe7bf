import { useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { RotatingViewProps } from './RotatingView.types';

const FULL_ROTATION = { transform: ['rotate(0deg)', 'rotate(360deg)'] };

/** Rotates endlessly. The browser's own animation stays smooth while JavaScript is busy. */
export function RotatingView({ duration, isRotating = true, style, children }: RotatingViewProps) {
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    if (!isRotating) return;
    const element = view.current as unknown as HTMLElement;
    const animation = element.animate(FULL_ROTATION, { duration, iterations: Number.POSITIVE_INFINITY });
    return () => animation.cancel();
  }, [duration, isRotating]);

  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
