import { useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';

/** `scrollToCard` also works for a character whose card has not rendered yet. */
export function useScrollToCard() {
  const scrollView = useRef<ScrollViewInstance>(null);
  const cardTops = useRef(new Map<string, number>());
  const pendingName = useRef<string>(undefined);

  function scrollToCard(name: string) {
    const y = cardTops.current.get(name);
    pendingName.current = y === undefined ? name : undefined;
    if (y !== undefined) scrollView.current?.scrollTo({ y, animated: true });
  }
  return {
    scrollView,
    scrollToCard,
    setCardTop(name: string, y: number) {
      cardTops.current.set(name, y);
      if (pendingName.current === name) scrollToCard(name);
    },
  };
}
