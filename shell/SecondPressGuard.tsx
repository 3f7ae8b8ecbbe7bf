import type { Layer } from 'native-features/src/core/navigation/layers';
import { getPagesInFront, isOpen, subscribeToNavigation } from 'native-features/src/core/navigation/navigationStack';
import { DOUBLE_TAP_MS } from 'native-features/src/core/navigation/pressFilter';
import { useLayer } from 'native-features/src/core/navigation/useLayer';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const GUARD: Layer = {
  kind: 'guard',
  onBack: () => {},
  // It is gone before a screen reader could say anything.
  letsThrough: true,
  element: <View testID="second-press" style={StyleSheet.absoluteFill} />,
};

/**
 * Lies over everything for a moment when the page in front has gone: a second press on the back key, or a tap that was on
 * its way, was meant for that page. Unlike buttons, the key, web pages and text fields can't tell.
 */
export function SecondPressGuard() {
  /** 0 while presses count. */
  const [closedAt, setClosedAt] = useState(0);

  useEffect(() => {
    let front = getPagesInFront().at(-1);
    return subscribeToNavigation(() => {
      if (!isOpen(front)) setClosedAt(Date.now());
      front = getPagesInFront().at(-1);
    });
  }, []);
  useEffect(() => {
    if (!closedAt) return;
    const timer = setTimeout(() => setClosedAt(0), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [closedAt]);
  useLayer(closedAt > 0 && GUARD);
  return null;
}
