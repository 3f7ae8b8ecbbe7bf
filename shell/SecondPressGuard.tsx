import { useNavigationContainerRef } from 'expo-router';
import type { Layer } from 'native-features/src/core/layers';
import { useLayer } from 'native-features/src/core/useLayer';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const DOUBLE_PRESS_MS = 350;

const GUARD: Layer = {
  kind: 'guard',
  onBack: () => {},
  // It is gone before a screen reader could say anything.
  letsThrough: true,
  element: <View testID="second-press" style={StyleSheet.absoluteFill} />,
};

type Level = { routes: readonly { state?: Level }[] };

const countPages = (level: Level | undefined): number =>
  level ? level.routes.reduce((count, { state }) => count + 1 + countPages(state), 0) : 0;

/**
 * Impatient thumbs press twice: on the back key, or on the "‹" that every page has in the same place. The second press
 * was meant for the page that has just closed, not for the one that shows now.
 */
export function SecondPressGuard() {
  const navigation = useNavigationContainerRef();
  const pages = useRef(0);
  /** 0 while presses count. */
  const [closedAt, setClosedAt] = useState(0);

  useEffect(
    () =>
      navigation.addListener('state', () => {
        const before = pages.current;
        pages.current = countPages(navigation.getRootState());
        if (pages.current < before) setClosedAt(Date.now());
      }),
    [navigation],
  );
  useEffect(() => {
    if (!closedAt) return;
    const timer = setTimeout(() => setClosedAt(0), DOUBLE_PRESS_MS);
    return () => clearTimeout(timer);
  }, [closedAt]);
  useLayer(closedAt > 0 && GUARD);
  return null;
}
