import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

type Point = { x: number; y: number };

type DragRules<Key> = {
  onPickUp: (key: Key) => void;
  onMove: (key: Key, distance: Point) => void;
  onDrop: () => void;
};

const toPoint = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Point => ({ x: pageX, y: pageY });

/**
 * A long press picks a tile up, and from then on the finger belongs to the area around the tiles. Until then it may
 * tap or scroll as anywhere else.
 */
export function useDragging<Key>({ onPickUp, onMove, onDrop }: DragRules<Key>) {
  const drag = useRef<{ key: Key; start: Point; isMoving: boolean }>(null);
  const [heldKey, setHeldKey] = useState<Key | null>(null);

  const drop = () => {
    if (!drag.current) return;
    drag.current = null;
    setHeldKey(null);
    onDrop();
  };

  return {
    heldKey,
    tileHandlers: (key: Key) => ({
      onLongPress(event: GestureResponderEvent) {
        drag.current = { key, start: toPoint(event), isMoving: false };
        setHeldKey(key);
        onPickUp(key);
      },
      // The tile also loses the finger when the area takes it, which is done by the next turn.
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
        // Keeps scroll views from taking the finger back.
        return true;
      },
      onResponderTerminationRequest: () => false,
      onResponderMove(event: GestureResponderEvent) {
        if (!drag.current) return;
        const { key, start } = drag.current;
        const { x, y } = toPoint(event);
        onMove(key, { x: x - start.x, y: y - start.y });
      },
      onResponderRelease: drop,
      onResponderTerminate: drop,
    },
  };
}
