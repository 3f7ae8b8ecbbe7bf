import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications';

/** The user's say on notifications, as the system's own status text. */
export const notificationPermission = {
  check: async () => (await getPermissionsAsync()).status as string,
  request: async () =>
    (await requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })).status as string,
};
