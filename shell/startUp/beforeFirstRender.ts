import '../configurePackage';
import { initCrashReport } from 'native-features/src/core/reports/crashReports';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { splash } from 'platform/src/splash/splash';

// Modules that load later need the configuration, and their crashes are reported.
crashReports.init();
initCrashReport({ enabled: true, appId: 'nemb' });
splash.preventAutoHideAsync().catch(() => {});
