import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

type Point = { x: number; y: number };

type DragCallbacks<Key> = {
  onPickUp: (key: Key) => void;
  onMove: (key: Key, distance: Point) => void;
  onDrop: () => void;
};

const getTouchPoint = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Point => ({ x: pageX, y: pageY });

/**
 * Starts a drag on a long press. The area around the tiles then takes over the touch. Before that, taps and scrolling
 * work as usual.
 */
export function useDragging<Key>({ onPickUp, onMove, onDrop }: DragCallbacks<Key>) {
  const drag = useRef<{ key: Key; start: Point; isMoving: boolean }>(null);
  const [draggedKey, setDraggedKey] = useState<Key | null>(null);

  const drop = () => {
    if (!drag.current) return;
    drag.current = null;
    setDraggedKey(null);
    onDrop();
  };

  return {
    draggedKey,
    getTileHandlers: (key: Key) => ({
      onLongPress(event: GestureResponderEvent) {
        drag.current = { key, start: getTouchPoint(event), isMoving: false };
        setDraggedKey(key);
        onPickUp(key);
      },
      // Also called when the area takes over the touch. The timeout waits until `isMoving` is set.
      onPressOut: () =>
        setTimeout(() => {
          if (!drag.current?.isMoving) drop();
        }),
    }),
    areaHandlers: {
      isDragging: () => drag.current !== null,
      onMoveShouldSetResponderCapture: () => drag.current !== null,
      onResponderGrant() {
        if (drag.current) drag.current.isMoving = true;
        // Prevents native scroll views from taking over the touch.
        return true;
      },
      onResponderTerminationRequest: () => false,
      onResponderMove(event: GestureResponderEvent) {
        if (!drag.current) return;
        const { key, start } = drag.current;
        const { x, y } = getTouchPoint(event);
        onMove(key, { x: x - start.x, y: y - start.y });
      },
      onResponderRelease: drop,
      onResponderTerminate: drop,
    },
  };
}
