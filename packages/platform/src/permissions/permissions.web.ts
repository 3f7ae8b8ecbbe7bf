import type { PermissionName } from '../phone/phone.types';
import { addToPhone, phonePermissions } from '../phone/phone.web';
import type { AndroidPermission, AndroidPermissionStatus, Permissions } from './permissions.types';
import { isSupported } from './supportedPermissions';

const ANDROID_14 = 34;

/** All other permissions belong to `photos`. */
const NAMES: Partial<Record<AndroidPermission, PermissionName>> = {
  CAMERA: 'camera',
  READ_MEDIA_AUDIO: 'audio',
};

function getStatus(permission: AndroidPermission): AndroidPermissionStatus {
  if (!isSupported(permission, ANDROID_14)) return 'unavailable';
  const status = phonePermissions.check(NAMES[permission] ?? 'photos');
  return permission === 'READ_MEDIA_VISUAL_USER_SELECTED' && status === 'limited' ? 'granted' : status;
}

let settingsOpened = 0;

export const permissions: Permissions = {
  androidApiLevel: ANDROID_14,
  check: async (permission) => getStatus(permission),
  async request<Requested extends AndroidPermission>(requested: Requested[]) {
    const supported = requested.filter((permission) => isSupported(permission, ANDROID_14));
    const names = new Set(supported.map((permission) => NAMES[permission] ?? 'photos'));
    for (const name of names) phonePermissions.request(name);
    const statuses = requested.map((permission) => [permission, getStatus(permission)]);
    return Object.fromEntries(statuses) as Record<Requested, AndroidPermissionStatus>;
  },
  async openSettings() {
    settingsOpened += 1;
  },
};

addToPhone({ countOpenedSettings: () => settingsOpened });
