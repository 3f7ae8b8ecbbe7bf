import type { PermissionName } from '../phone/phone.types';
import { addToPhone, phonePermissions } from '../phone/phone.web';
import { isKnown } from './knownPermissions';
import type { AndroidPermission, PermissionAnswer, Permissions } from './permissions.types';

const ANDROID_14 = 34;

const NAMES: Partial<Record<AndroidPermission, PermissionName>> = {
  CAMERA: 'camera',
  READ_MEDIA_AUDIO: 'audio',
};

/** One question of the system opens photos and videos alike. */
function answer(permission: AndroidPermission, ask: (name: PermissionName) => PermissionAnswer): PermissionAnswer {
  if (!isKnown(permission, ANDROID_14)) return 'unavailable';
  const status = ask(NAMES[permission] ?? 'photos');
  return permission === 'READ_MEDIA_VISUAL_USER_SELECTED' && status === 'limited' ? 'granted' : status;
}

let settingsOpened = 0;

export const permissions: Permissions = {
  androidApiLevel: ANDROID_14,
  check: async (permission) => answer(permission, phonePermissions.check),
  async request<Asked extends AndroidPermission>(asked: Asked[]) {
    const names = new Set(asked.filter((one) => isKnown(one, ANDROID_14)).map((one) => NAMES[one] ?? 'photos'));
    for (const name of names) phonePermissions.request(name);
    const results = asked.map((permission) => [permission, answer(permission, phonePermissions.check)]);
    return Object.fromEntries(results) as Record<Asked, PermissionAnswer>;
  },
  async openSettings() {
    settingsOpened += 1;
  },
};

addToPhone({ settingsOpened: () => settingsOpened });
