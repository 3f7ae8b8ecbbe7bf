import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import { getPageInFront } from 'native-features/src/core/navigation/navigationStack';
import { restorePathOnReload } from 'platform/src/reloadPath/reloadPath';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';

restorePathOnReload(() => getPageInFront()?.path);

/** In its own file, so that during development a new route doesn't restart the app. */
export const App = () => (
  // Without initial insets the router first renders an empty screen, to measure them.
  <SafeAreaInsetsContext value={initialWindowMetrics?.insets ?? null}>
    <ExpoRoot context={ctx} />
  </SafeAreaInsetsContext>
);
