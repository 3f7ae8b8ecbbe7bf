import failed from 'native-features/src/assets/images/ic_failed.webp';
import loading from 'native-features/src/assets/images/loading/brand-loading.webp';
import { nativeCallJs } from 'native-features/src/core/webPages/nativeCallJs';
import { announceRecoveredTask } from 'native-features/src/creation/submissionRecovery';
import { initOSSClient } from 'native-features/src/transfer/storageCredentials';
import { removeExpiredFiles } from 'native-features/src/transfer/temporaryFiles';
import { prefetchImages, prefetchPages } from 'platform/src/prefetch/prefetch';
import { push } from 'platform/src/push/push';
import { splash } from 'platform/src/splash/splash';
import { upgrade } from 'platform/src/upgrade/upgrade';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { TABS } from '../tabs/tabs';
import { startCodeUpdates } from './codeUpdateState';
import { updateCrashReportRuntime } from './crashReportRuntime';
import { initSdk } from './initSdk';
import { renewLogin } from './renewLogin';

/** Until then the phone belongs to the first screen. */
const DEFERRED_STEPS_MS = 1500;

async function runDeferredSteps(sdk: Promise<void>) {
  // The home has usually done it by now.
  splash.hideAsync().catch(() => {});
  push.configureMessagePush();
  prefetchPages('/(tabs)/template', '/(tabs)/portfolio');
  prefetchImages(...TABS.map(({ selectedIcon }) => selectedIcon), loading, failed);
  initOSSClient().catch(() => {});
  removeExpiredFiles().catch((error) => console.warn('Old copies stayed on the phone', error));
  // These two ask modules that the SDK routine sets up.
  await sdk;
  upgrade.checkUpdate(false);
  await renewLogin();
  await announceRecoveredTask();
}

/** What the app does once, after its first screen is drawn. None of it can keep the user from working. */
export function useStartUp() {
  useEffect(() => {
    updateCrashReportRuntime();
    startCodeUpdates();
    const sdk = initSdk().catch((error: unknown) => console.warn('Not all of the maker’s modules started', error));
    const timer = setTimeout(() => void runDeferredSteps(sdk), DEFERRED_STEPS_MS);
    return () => clearTimeout(timer);
  }, []);
  // Open web pages pause and go on with the app.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') nativeCallJs('jsx_initPage');
      if (state === 'background') nativeCallJs('jsx_backgroundHandle');
    });
    return () => subscription.remove();
  }, []);
}
