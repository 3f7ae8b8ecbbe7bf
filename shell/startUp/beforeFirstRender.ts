import '../configurePackage';
import { initCrashReport } from 'native-features/src/core/reports/crashReports';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { splash } from 'platform/src/splash/splash';

// Runs before the pages load: they need the configuration, and their crashes must be reported.
crashReports.init();
initCrashReport({ enabled: true, appId: 'nemb' });
splash.preventAutoHideAsync().catch(() => {});
