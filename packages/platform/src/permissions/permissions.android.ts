import { Linking, PermissionsAndroid, Platform } from 'react-native';
import type { AndroidPermission, AndroidPermissionStatus, Permissions } from './permissions.types';
import { isSupported } from './supportedPermissions';

const androidApiLevel = Number(Platform.Version);

const getFullName = (permission: AndroidPermission) => `android.permission.${permission}` as const;

const isGranted = async (permission: AndroidPermission) =>
  isSupported(permission, androidApiLevel) && (await PermissionsAndroid.check(getFullName(permission)));

/** If the user selects single photos and videos, Android still reports the permission itself as denied. */
const isLimited = async (permission: AndroidPermission) =>
  (permission === 'READ_MEDIA_IMAGES' || permission === 'READ_MEDIA_VIDEO') &&
  (await isGranted('READ_MEDIA_VISUAL_USER_SELECTED'));

async function check(permission: AndroidPermission): Promise<AndroidPermissionStatus> {
  if (!isSupported(permission, androidApiLevel)) return 'unavailable';
  if (await isGranted(permission)) return 'granted';
  return (await isLimited(permission)) ? 'limited' : 'denied';
}

export const permissions: Permissions = {
  androidApiLevel,
  check,
  async request<Requested extends AndroidPermission>(requested: Requested[]) {
    const names = requested.filter((permission) => isSupported(permission, androidApiLevel)).map(getFullName);
    const responses = names.length > 0 ? await PermissionsAndroid.requestMultiple(names) : undefined;
    const statuses = await Promise.all(
      requested.map(async (permission) => {
        const status = await check(permission);
        const isBlocked = status === 'denied' && responses?.[getFullName(permission)] === 'never_ask_again';
        return [permission, isBlocked ? 'blocked' : status];
      }),
    );
    return Object.fromEntries(statuses) as Record<Requested, AndroidPermissionStatus>;
  },
  openSettings: () => Linking.openSettings(),
};
