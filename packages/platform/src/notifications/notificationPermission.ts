// The library starts services of its own when it loads, and most starts of the app need none of them.
const load = () => import('expo-notifications');

/** The user's say on notifications, as the system's own status text. */
export const notificationPermission = {
  check: async (): Promise<string> => (await (await load()).getPermissionsAsync()).status,
  request: async (): Promise<string> => {
    const { requestPermissionsAsync } = await load();
    return (await requestPermissionsAsync({ ios: { allowAlert: true, allowBadge: true, allowSound: true } })).status;
  },
};
