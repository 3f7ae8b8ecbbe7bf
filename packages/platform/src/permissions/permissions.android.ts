import { Linking, PermissionsAndroid, Platform } from 'react-native';
import { isKnown } from './knownPermissions';
import type { AndroidPermission, PermissionAnswer, Permissions } from './permissions.types';

const androidApiLevel = Number(Platform.Version);

const fullName = (permission: AndroidPermission) => `android.permission.${permission}` as const;

const isGranted = async (permission: AndroidPermission) =>
  isKnown(permission, androidApiLevel) && (await PermissionsAndroid.check(fullName(permission)));

/** Access to chosen photos and videos leaves the permission itself refused. */
const isLimited = async (permission: AndroidPermission) =>
  (permission === 'READ_MEDIA_IMAGES' || permission === 'READ_MEDIA_VIDEO') &&
  (await isGranted('READ_MEDIA_VISUAL_USER_SELECTED'));

async function check(permission: AndroidPermission): Promise<PermissionAnswer> {
  if (!isKnown(permission, androidApiLevel)) return 'unavailable';
  if (await isGranted(permission)) return 'granted';
  return (await isLimited(permission)) ? 'limited' : 'denied';
}

export const permissions: Permissions = {
  androidApiLevel,
  check,
  async request<Asked extends AndroidPermission>(asked: Asked[]) {
    const known = asked.filter((permission) => isKnown(permission, androidApiLevel));
    const answers = known.length > 0 ? await PermissionsAndroid.requestMultiple(known.map(fullName)) : undefined;
    const results = await Promise.all(
      asked.map(async (permission) => {
        const status = await check(permission);
        const isBlocked = status === 'denied' && answers?.[fullName(permission)] === 'never_ask_again';
        return [permission, isBlocked ? 'blocked' : status];
      }),
    );
    return Object.fromEntries(results) as Record<Asked, PermissionAnswer>;
  },
  openSettings: () => Linking.openSettings(),
};
