import { useEffect, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { usePullResponder } from './usePullResponder';

export function PullArea(props: PullAreaProps) {
  const { style, children } = props;
  const { panHandlers, isPull, giveUp } = usePullResponder(props);
  const area = useRef<ViewInstance>(null);

  // A browser scrolls unless the moves of a touch are refused, which React's own listeners can't do.
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    let start = { x: 0, y: 0 };
    const begin = ({ touches: [finger, second] }: TouchEvent) => {
      if (finger && !second) start = { x: finger.pageX, y: finger.pageY };
    };
    const move = (event: TouchEvent) => {
      const finger = event.touches[0];
      if (!event.cancelable) giveUp();
      else if (finger && isPull({ dx: finger.pageX - start.x, dy: finger.pageY - start.y })) event.preventDefault();
    };
    element.addEventListener('touchstart', begin, { passive: true });
    element.addEventListener('touchmove', move, { passive: false });
    return () => {
      element.removeEventListener('touchstart', begin);
      element.removeEventListener('touchmove', move);
    };
  }, [isPull, giveUp]);

  return (
    <View ref={area} style={style} {...panHandlers}>
      {children}
    </View>
  );
}
