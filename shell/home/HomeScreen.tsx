import HomeScreenB from 'native-features/src/home/aggregated/HomeScreenB';
import { useJgInnerToolsStore } from 'native-features/src/home/aggregated/useJgInnerToolsStore';
import { HomeConfigStorageEvent } from 'native-features/src/home/homeConfig';
import { useHomeConfig } from 'native-features/src/home/useHomeConfig';
import { splash } from 'platform/src/splash/splash';
import { useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDoubleBackPressExit } from './useDoubleBackPressExit';
import { useHomeSharedLogic } from './useHomeSharedLogic';

/** The first tab. Which home it shows is the service's choice; until that is known, the stored one serves. */
export function HomeScreen() {
  const { isReady, isRemoteLoaded } = useHomeConfig();
  const insets = useSafeAreaInsets();
  useDoubleBackPressExit(useJgInnerToolsStore((state) => state.hideVisibleSheet));
  useHomeSharedLogic(isRemoteLoaded);

  // At the very first start the splash screen waits for the choice.
  const [isStored] = useState(() => HomeConfigStorageEvent.getLastUpdated() > 0);
  const isShown = isStored || isReady;
  useEffect(() => {
    if (isShown) splash.hideAsync().catch(() => {});
  }, [isShown]);

  return isShown ? <HomeScreenB insets={insets} /> : null;
}
