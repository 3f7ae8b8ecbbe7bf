import { Linking } from 'react-native';
import type { AndroidPermission, PermissionAnswer, Permissions } from './permissions.types';

export type { AndroidPermission, PermissionAnswer } from './permissions.types';

export const permissions: Permissions = {
  androidApiLevel: 0,
  check: async () => 'granted',
  request: async <Asked extends AndroidPermission>(asked: Asked[]) =>
    Object.fromEntries(asked.map((permission) => [permission, 'granted'])) as Record<Asked, PermissionAnswer>,
  openSettings: () => Linking.openSettings(),
};
