import { useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';

/** Brings a character's card into view, also one that has yet to appear. */
export function useCardPlaces() {
  const list = useRef<ScrollViewInstance>(null);
  const places = useRef(new Map<string, number>());
  const awaited = useRef<string>(undefined);

  function reveal(name: string) {
    const y = places.current.get(name);
    awaited.current = y === undefined ? name : undefined;
    if (y !== undefined) list.current?.scrollTo({ y, animated: true });
  }
  return {
    list,
    reveal,
    keepPlace(name: string, y: number) {
      places.current.set(name, y);
      if (awaited.current === name) reveal(name);
    },
  };
}
