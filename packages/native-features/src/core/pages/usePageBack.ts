import { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';
import { use, useEffect } from 'react';
import { useLayer } from './useLayer';

/**
 * Decides what "back" does on a page, for as long as the page has something to say to it. The swipe, which asks nobody,
 * is off meanwhile, unless nothing is lost by it.
 */
export function usePageBack(isActive: boolean, onBack: () => void, { canSwipe = false } = {}) {
  const navigation = use(NavigationContext);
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
