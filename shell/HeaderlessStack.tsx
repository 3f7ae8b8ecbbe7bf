import { type NativeStackNavigationOptions, Stack } from 'expo-router';

export const nativeStackAnimation = 'slide_from_right';

/** Since iOS 26 a swipe anywhere on the page goes back by default, even one that moves a slider or drags a tile. */
export const edgeSwipeOnly = { fullScreenGestureEnabled: false };

/** The layout of a group whose pages draw their own header. Its props are screen options for all of them. */
export const HeaderlessStack = (options: NativeStackNavigationOptions) => (
  <Stack screenOptions={{ headerShown: false, ...edgeSwipeOnly, ...options }} />
);
