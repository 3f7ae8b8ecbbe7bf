import { useIsFocused, useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { useBackKey } from './useBackKey';

/** Keeps the user on a page that is busy: the back key only calls `onBack`, and a swipe does nothing. */
export function useGuardedBack(isBusy: boolean, onBack: () => void) {
  const navigation = useNavigation();
  useBackKey(useIsFocused() && isBusy, onBack);
  useEffect(() => {
    if (!isBusy) return;
    // The first page of a group goes with its group, by the group's own swipe.
    const allowSwipe = (gestureEnabled: boolean) => {
      for (const screen of [navigation, navigation.getParent()]) screen?.setOptions({ gestureEnabled });
    };
    allowSwipe(false);
    return () => allowSwipe(true);
  }, [navigation, isBusy]);
}
