import { clearMediaCaches } from 'platform/src/mediaCaches/mediaCaches';
import { forgetUploads } from 'platform/src/objectStorage/uploadRecords';
import { emptyStoresOf } from '../core/kept/keyValueStores';
import { removeDownloads } from '../page-bridge/handlers/downloadFiles';
import { removeAllCopies } from '../transfer/passingFiles';
import { useUserStore } from './userStore';

/**
 * Leaves nothing on the phone of an account that was deleted. After a mere logout all of it stays: its owner may come
 * back.
 */
export async function forgetAccount(passid: number) {
  emptyStoresOf(passid);
  forgetUploads();
  useUserStore.getState().logoutFunc();
  const removals = await Promise.allSettled([removeAllCopies(), removeDownloads(), clearMediaCaches()]);
  for (const removal of removals)
    if (removal.status === 'rejected') console.warn('Some files of the account stayed', removal.reason);
}
