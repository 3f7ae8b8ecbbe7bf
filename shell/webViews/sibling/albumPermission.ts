import { showToast } from 'native-features/src/core/toast';
import { checkMediaPermission, requestMediaPermission } from 'native-features/src/media/permission/mediaPermissions';

const isOpen = (answer: string) => answer === 'granted' || answer === 'limited';

/** Asks for the album. `showTip` shows what for while the system asks. */
export async function requestAlbum(showTip: (isVisible: boolean) => void) {
  const status = await checkMediaPermission('write');
  if (isOpen(status)) return true;
  // The system no longer asks, so there is nothing to explain.
  if (status !== 'blocked') showTip(true);
  try {
    // The tip must be drawn before the system's question stops the app.
    await new Promise((resolve) => setTimeout(resolve, 0));
    return isOpen(await requestMediaPermission('write'));
  } finally {
    showTip(false);
  }
}

export async function requestAlbumForSaving(showTip: (isVisible: boolean) => void) {
  const isAllowed = await requestAlbum(showTip).catch(() => false);
  if (!isAllowed) showToast('请打开相册权限');
  return isAllowed;
}
