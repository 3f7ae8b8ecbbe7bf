import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '../../components/useAnimatedValue';
import { getBarOpacity } from './barOpacity';

const CLEARING_MS = 350;

/** How dark the bar above the pages is. It follows the scrolling of the current tab, and every tab keeps its own. */
export function useBarOpacity(tabId: number | undefined) {
  const opacity = useAnimatedValue(0);
  const [reached] = useState(() => new Map<number | undefined, number>());

  const current = useRef(tabId);
  useEffect(() => {
    current.current = tabId;
    const toValue = reached.get(tabId) ?? 0;
    // It clears while the other page slides in; over a scrolled page it has to be dark at once.
    Animated.timing(opacity, { toValue, duration: toValue > 0 ? 0 : CLEARING_MS, useNativeDriver: true }).start();
  }, [tabId, opacity, reached]);

  function followPage(offset: number, bannerHeight: number) {
    const next = getBarOpacity(offset, bannerHeight);
    if (next === reached.get(current.current)) return;
    reached.set(current.current, next);
    opacity.setValue(next);
  }
  return { opacity, followPage };
}
