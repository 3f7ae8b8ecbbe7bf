import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import type { HomeV2Section } from '../homeV2Data';
import { jgInnerToolsSheetRef, useJgInnerToolsStore } from './useJgInnerToolsStore';

/**
 * Passes the tools to the sheet of the tab layout. The sheet stays open below a page that one of its items has opened,
 * and closes when the user leaves the home in any other way.
 */
export function useSharedToolsSheet(jgAreaInner: HomeV2Section[]) {
  const { setJgAreaInner, registerBeforeNavigate } = useJgInnerToolsStore.getState();
  useEffect(() => setJgAreaInner(jgAreaInner), [setJgAreaInner, jgAreaInner]);

  const hasOpenedItem = useRef(false);
  useEffect(() => {
    registerBeforeNavigate(() => {
      hasOpenedItem.current = true;
    });
    return () => {
      registerBeforeNavigate();
      setJgAreaInner([]);
    };
  }, [registerBeforeNavigate, setJgAreaInner]);

  useFocusEffect(
    useCallback(
      () => () => {
        if (!hasOpenedItem.current) jgInnerToolsSheetRef.current?.hide();
        hasOpenedItem.current = false;
      },
      [],
    ),
  );
}
