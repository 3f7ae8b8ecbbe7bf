import { useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { usePullResponder } from './usePullResponder';

export function PullArea(props: PullAreaProps) {
  const { style, children } = props;
  const { panHandlers, isPull, ignoreTouch } = usePullResponder(props);
  const area = useRef<ViewInstance>(null);

  // Prevents scrolling during a pull. React's own touch listeners are passive and can't do that.
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    let start = { x: 0, y: 0 };
    const handleStart = ({ touches: [finger, second] }: TouchEvent) => {
      if (finger && !second) start = { x: finger.pageX, y: finger.pageY };
    };
    const handleMove = (event: TouchEvent) => {
      const finger = event.touches[0];
      if (!event.cancelable) ignoreTouch();
      else if (finger && isPull({ dx: finger.pageX - start.x, dy: finger.pageY - start.y })) event.preventDefault();
    };
    element.addEventListener('touchstart', handleStart, { passive: true });
    element.addEventListener('touchmove', handleMove, { passive: false });
    return () => {
      element.removeEventListener('touchstart', handleStart);
      element.removeEventListener('touchmove', handleMove);
    };
  }, [isPull, ignoreTouch]);

  return (
    <View ref={area} style={style} {...panHandlers}>
      {children}
    </View>
  );
}
