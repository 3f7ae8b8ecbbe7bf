// biome-ignore-all lint/style/noRestrictedImports: this plays the router
import { navigationRef } from 'expo-router/build/global-state/navigationRef';

export { NavigationContext } from 'expo-router/build/react-navigation/core/NavigationContext';

/** Lets the router say that this page is in front, in a group of its own. */
export function showPage(key: string, address = `/(group)/${key}`) {
  const [, group = '', name = ''] = address.split('/');
  const pages = { index: 0, routes: [{ key, name }] };
  const state = { index: 0, routes: [{ key: group, name: group, state: pages }] };
  navigationRef.current = { getRootState: () => state } as never;
}
