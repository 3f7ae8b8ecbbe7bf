import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import type { HomeV2Section } from '../homeV2Data';
import { jgInnerToolsSheetRef, useJgInnerToolsStore } from './useJgInnerToolsStore';

/**
 * Gives the sheet above the tabs what it lists. It stays open under a page that one of its items opened, and closes
 * when the home is left in any other way.
 */
export function useInnerToolsHandOver(jgAreaInner: HomeV2Section[]) {
  const { setJgAreaInner, registerBeforeNavigate } = useJgInnerToolsStore.getState();
  useEffect(() => setJgAreaInner(jgAreaInner), [setJgAreaInner, jgAreaInner]);

  const leavesThroughSheet = useRef(false);
  useEffect(() => {
    registerBeforeNavigate(() => {
      leavesThroughSheet.current = true;
    });
    return () => {
      registerBeforeNavigate();
      setJgAreaInner([]);
    };
  }, [registerBeforeNavigate, setJgAreaInner]);

  useFocusEffect(
    useCallback(
      () => () => {
        if (!leavesThroughSheet.current) jgInnerToolsSheetRef.current?.hide();
        leavesThroughSheet.current = false;
      },
      [],
    ),
  );
}
