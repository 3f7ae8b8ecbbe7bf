import { useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { DragAreaProps } from './DragArea.types';

export function DragArea({ isDragging, ...props }: DragAreaProps) {
  const area = useRef<ViewInstance>(null);
  const preventScroll = useEffectEvent((event: TouchEvent) => {
    if (isDragging() && event.cancelable) event.preventDefault();
  });
  // React's own touch listeners are passive and can't prevent scrolling.
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    const handleMove = (event: TouchEvent) => preventScroll(event);
    element.addEventListener('touchmove', handleMove, { passive: false });
    return () => element.removeEventListener('touchmove', handleMove);
  }, []);
  return <View ref={area} {...props} />;
}
