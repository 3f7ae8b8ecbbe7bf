// biome-ignore-all lint/style/noRestrictedImports: this simulates the router
import { navigationRef } from 'expo-router/build/global-state/navigationRef';

export { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';

/** Makes the router report that this page is in front. `path` is its group and name. */
export function showPage(key: string, path = `/(group)/${key}`) {
  const [, group = '', name = ''] = path.split('/');
  const pages = { index: 0, routes: [{ key, name }] };
  const state = { index: 0, routes: [{ key: group, name: group, state: pages }] };
  navigationRef.current = { getRootState: () => state } as never;
}
