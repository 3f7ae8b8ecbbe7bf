import { lazyPage } from 'native-features/src/core/navigation/lazyPage';
import HomeScreenB from 'native-features/src/home/aggregated/HomeScreenB';
import { useHomeConfig, useHomeVersion } from 'native-features/src/home/useHomeConfig';
import { splash } from 'platform/src/splash/splash';
import { Suspense, useDeferredValue, useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDoubleBackPressExit } from './useDoubleBackPressExit';
import { useHomeSharedLogic } from './useHomeSharedLogic';

const HomeScreenA = lazyPage(async () => (await import('native-features/src/home/tabbed/HomeScreenA')).HomeScreenA);

/** The first tab. The service decides which of two homes it shows. Until it responds, its last decision applies. */
export function HomeScreen() {
  const home = useHomeConfig();
  const insets = useSafeAreaInsets();
  useDoubleBackPressExit();
  useHomeSharedLogic(home.isLoaded);

  const latestVersion = useHomeVersion(home);
  // Keeps the current home until the code of the other one has loaded.
  const version = useDeferredValue(latestVersion) ?? latestVersion;

  // At the very first start the splash screen stays until the version is known.
  if (!version) return null;
  return (
    <Suspense>
      {version === 'tabbed' ? <HomeScreenA config={home.config} insets={insets} /> : <HomeScreenB insets={insets} />}
      <HideSplash />
    </Suspense>
  );
}

/** Rendered with the home, so the splash screen stays until the code of the home has loaded. */
function HideSplash() {
  useEffect(() => {
    splash.hideAsync().catch(() => {});
  }, []);
  return null;
}
