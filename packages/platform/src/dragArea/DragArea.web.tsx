import { useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { DragAreaProps } from './DragArea.types';

export function DragArea({ isDragging, ...props }: DragAreaProps) {
  const area = useRef<ViewInstance>(null);
  const keepPage = useEffectEvent((event: TouchEvent) => {
    if (isDragging() && event.cancelable) event.preventDefault();
  });
  // A browser scrolls unless the moves of a touch are refused, which React's own listeners can't do.
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    const listen = (event: TouchEvent) => keepPage(event);
    element.addEventListener('touchmove', listen, { passive: false });
    return () => element.removeEventListener('touchmove', listen);
  }, []);
  return <View ref={area} {...props} />;
}
