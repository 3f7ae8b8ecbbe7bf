import { showToast } from 'native-features/src/core/toast';
import {
  canSave,
  checkMediaPermission,
  requestMediaPermission,
} from 'native-features/src/media/permission/mediaPermissions';

/** `showTip` shows or hides the explanation next to the system's permission dialog. */
export async function requestAlbumPermission(showTip: (isVisible: boolean) => void) {
  const status = await checkMediaPermission('write');
  if (canSave(status)) return true;
  // No dialog opens for a blocked permission, so there is nothing to explain.
  if (status !== 'blocked') showTip(true);
  try {
    // The tip must render before the system's dialog pauses the app.
    await new Promise((resolve) => setTimeout(resolve, 0));
    return canSave(await requestMediaPermission('write'));
  } finally {
    showTip(false);
  }
}

export async function requestPermissionToSave(showTip: (isVisible: boolean) => void) {
  const hasPermission = await requestAlbumPermission(showTip).catch(() => false);
  if (!hasPermission) showToast('请打开相册权限');
  return hasPermission;
}
