import { useEffect, useRef } from 'react';
import type { TurningViewProps } from './TurningView.types';

/** A square that turns about its middle. The browser does it beside the page's own work. */
export function TurningView({ duration, isTurning, left, top, size, children }: TurningViewProps) {
  const square = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!isTurning) return;
    const turn = { transform: ['rotate(0deg)', 'rotate(360deg)'] };
    const turning = square.current?.animate(turn, { duration, iterations: Number.POSITIVE_INFINITY });
    return () => turning?.cancel();
  }, [duration, isTurning]);

  return (
    <div
      ref={square}
      style={{
        position: 'absolute',
        left,
        top,
        width: size,
        height: size,
        pointerEvents: 'none',
        willChange: 'transform',
      }}
    >
      {children}
    </div>
  );
}
