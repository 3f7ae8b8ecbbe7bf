import type { Layer } from 'native-features/src/core/navigation/layers';
import { getPagesInFront, isOpen, subscribeToNavigation } from 'native-features/src/core/navigation/navigationStack';
import { DOUBLE_TAP_MS } from 'native-features/src/core/navigation/pressFilter';
import { useLayer } from 'native-features/src/core/navigation/useLayer';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const GUARD: Layer = {
  kind: 'guard',
  onBack: () => {},
  // Must not hide the pages from screen readers: the guard disappears after a moment.
  isPassThrough: true,
  element: <View testID="second-press" style={StyleSheet.absoluteFill} />,
};

/**
 * Covers the app for a moment after the page in front has closed, and blocks presses that were meant for that page: a
 * second press on the back key, or a late tap. Buttons ignore such taps themselves. The back key, web pages and text
 * fields can't.
 */
export function SecondPressGuard() {
  /** 0: the guard is off. */
  const [closedAt, setClosedAt] = useState(0);

  useEffect(() => {
    let pageInFront = getPagesInFront().at(-1);
    return subscribeToNavigation(() => {
      if (!isOpen(pageInFront)) setClosedAt(Date.now());
      pageInFront = getPagesInFront().at(-1);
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
