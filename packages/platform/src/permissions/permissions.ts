import { Linking } from 'react-native';
import type { AndroidPermission, AndroidPermissionStatus, Permissions } from './permissions.types';

export type { AndroidPermission, AndroidPermissionStatus } from './permissions.types';

export const permissions: Permissions = {
  androidApiLevel: 0,
  check: async () => 'granted',
  request: async <Requested extends AndroidPermission>(requested: Requested[]) =>
    Object.fromEntries(requested.map((permission) => [permission, 'granted'])) as Record<
      Requested,
      AndroidPermissionStatus
    >,
  openSettings: () => Linking.openSettings(),
};
