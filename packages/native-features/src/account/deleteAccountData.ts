import { clearMediaCaches } from 'platform/src/mediaCaches/mediaCaches';
import { forgetUploads } from 'platform/src/objectStorage/uploadRecords';
import { clearStoresOf } from '../core/storage/keyValueStores';
import { removeDownloads } from '../page-bridge/handlers/downloadFiles';
import { removeTemporaryFiles } from '../transfer/temporaryFiles';
import { useUserStore } from './userStore';

/**
 * Leaves nothing on the phone of an account that was deleted. After a mere logout all of it stays: its owner may come
 * back.
 */
export async function deleteAccountData(passid: number) {
  clearStoresOf(passid);
  forgetUploads();
  useUserStore.getState().logoutFunc();
  const removals = await Promise.allSettled([removeTemporaryFiles(), removeDownloads(), clearMediaCaches()]);
  for (const removal of removals)
    if (removal.status === 'rejected') console.warn('Some files of the account stayed', removal.reason);
}
