import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import { getPageInFront } from 'native-features/src/core/navigation/navigationStack';
import { restorePathOnReload } from 'platform/src/reloadPath/reloadPath';
import { initialWindowMetrics, SafeAreaInsetsContext } from 'react-native-safe-area-context';

restorePathOnReload(() => getPageInFront()?.address);

/** All files in `routes`. They lie apart from what starts the app, so that a new one doesn't start it anew. */
export const App = () => (
  // Without them the router first draws an empty screen, to ask the phone for its edges.
  <SafeAreaInsetsContext value={initialWindowMetrics?.insets ?? null}>
    <ExpoRoot context={ctx} />
  </SafeAreaInsetsContext>
);
