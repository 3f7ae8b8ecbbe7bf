import { clearMediaCaches } from 'platform/src/mediaCaches/mediaCaches';
import { clearUploadRecords } from 'platform/src/objectStorage/uploadRecords';
import { clearStoresOf } from '../core/storage/keyValueStores';
import { removeDownloads } from '../page-bridge/handlers/downloadFiles';
import { removeTemporaryFiles } from '../transfer/temporaryFiles';
import { useUserStore } from './userStore';

/**
 * Removes all data of a deleted account from the phone. A logout alone does not remove it, as the user may sign in
 * again.
 */
export async function deleteAccountData(passid: number) {
  clearStoresOf(passid);
  clearUploadRecords();
  useUserStore.getState().logoutFunc();
  const removals = await Promise.allSettled([removeTemporaryFiles(), removeDownloads(), clearMediaCaches()]);
  for (const removal of removals)
    if (removal.status === 'rejected') console.warn('Some files of the account were not deleted', removal.reason);
}
