import '../configurePackage';
import { initCrashReport } from 'native-features/src/core/reports/crashReports';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { splash } from 'platform/src/splash/splash';

// Whatever loads after this finds the package configured and is watched for crashes.
crashReports.init();
initCrashReport({ enabled: true, appId: 'nemb' });
splash.preventAutoHideAsync().catch(() => {});
