// Loaded on first use, as the library starts its own services when it loads.
const load = () => import('expo-notifications');

/** Both functions resolve to the system's name for the status, like `granted`. */
export const notificationPermission = {
  check: async (): Promise<string> => (await (await load()).getPermissionsAsync()).status,
  request: async (): Promise<string> => {
    const { requestPermissionsAsync } = await load();
    return (await requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })).status;
  },
};
