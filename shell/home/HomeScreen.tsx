import { lazyPage } from 'native-features/src/core/navigation/lazyPage';
import HomeScreenB from 'native-features/src/home/aggregated/HomeScreenB';
import { useHomeChoice, useHomeConfig } from 'native-features/src/home/useHomeConfig';
import { splash } from 'platform/src/splash/splash';
import { Suspense, useDeferredValue, useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDoubleBackPressExit } from './useDoubleBackPressExit';
import { useHomeSharedLogic } from './useHomeSharedLogic';

const HomeScreenA = lazyPage(async () => (await import('native-features/src/home/tabbed/HomeScreenA')).HomeScreenA);

/** The first tab. Which home it shows is the service's choice; until that is known, the stored one serves. */
export function HomeScreen() {
  const home = useHomeConfig();
  const insets = useSafeAreaInsets();
  useDoubleBackPressExit();
  useHomeSharedLogic(home.isLoaded);

  // While the code of another home comes, the present one stays.
  const wanted = useHomeChoice(home);
  const choice = useDeferredValue(wanted) ?? wanted;

  // At the very first start the splash screen waits for the choice.
  if (!choice) return null;
  return (
    <Suspense>
      {choice === 'tabbed' ? <HomeScreenA config={home.config} insets={insets} /> : <HomeScreenB insets={insets} />}
      <SplashEnd />
    </Suspense>
  );
}

/** Beside the home, and so not before the home's code is there. */
function SplashEnd() {
  useEffect(() => {
    splash.hideAsync().catch(() => {});
  }, []);
  return null;
}
