import { useEffect } from 'react';
import { useOwnNavigation } from './openPages';
import { useLayer } from './useLayer';

/**
 * Decides what "back" does on a page, for as long as the page has something to say to it. The swipe, which asks nobody,
 * is off meanwhile, unless nothing is lost by it.
 */
export function usePageBack(isActive: boolean, onBack: () => void, { canSwipe = false } = {}) {
  const navigation = useOwnNavigation();
  useLayer(isActive && { kind: canSwipe ? 'page' : 'heldPage', onBack });
  const isHeld = isActive && !canSwipe;
  useEffect(() => {
    if (!isHeld) return;
    // The first page of a group goes with its group, by the group's own swipe.
    const allowSwipe = (gestureEnabled: boolean) => {
      for (const screen of [navigation, navigation?.getParent()]) screen?.setOptions({ gestureEnabled });
    };
    allowSwipe(false);
    return () => allowSwipe(true);
  }, [navigation, isHeld]);
}
