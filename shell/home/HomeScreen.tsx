import { splash } from 'platform/src/splash/splash';
import { useEffect } from 'react';
import { BottomSheetExamples } from '../developer/BottomSheetExamples';
import { useDoubleBackPressExit } from './useDoubleBackPressExit';
import { useHomeSharedLogic } from './useHomeSharedLogic';

export function HomeScreen() {
  useDoubleBackPressExit();
  useHomeSharedLogic(true);
  useEffect(() => {
    splash.hideAsync().catch(() => {});
  }, []);

  // The sheet samples keep the place of the home's own pages.
  return <BottomSheetExamples />;
}
