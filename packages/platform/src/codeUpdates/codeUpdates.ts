import * as Updates from 'expo-updates';
import type { CodeUpdateOptions, CodeUpdates } from './codeUpdates.types';

const currentHash = Updates.isEmbeddedLaunch ? '' : (Updates.updateId ?? '');

async function download({ onDownloaded }: CodeUpdateOptions) {
  const check = await Updates.checkForUpdateAsync();
  if (!check.isAvailable) return;
  // The library rejects updates without a signature for the certificate in the build (app.config.ts).
  const update = await Updates.fetchUpdateAsync();
  if (update.isNew) onDownloaded(update.manifest.id ?? '');
}

export const codeUpdates: CodeUpdates = {
  currentHash,
  start(options) {
    const { onEvent } = options;
    if (!Updates.isEnabled) return;
    if (Updates.isEmergencyLaunch) onEvent({ type: 'rollback', data: { code: Updates.emergencyLaunchReason } });
    else if (currentHash) onEvent({ type: 'markSuccess', data: { currentVersion: currentHash } });
    download(options).catch((error: unknown) => {
      const code = error && typeof error === 'object' && 'code' in error ? error.code : undefined;
      onEvent({ type: 'errorUpdate', data: { code } });
    });
  },
};
