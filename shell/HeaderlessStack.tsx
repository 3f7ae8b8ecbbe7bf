import { type NativeStackNavigationOptions, Stack } from 'expo-router';

export const nativeStackAnimation = 'slide_from_right';

/** Since iOS 26 a swipe anywhere on the page goes back by default, even one that moves a slider or drags a tile. */
export const edgeSwipeOnly = { fullScreenGestureEnabled: false };

/** For groups whose pages draw their own header. The props are the screen options of all these pages. */
export const HeaderlessStack = (options: NativeStackNavigationOptions) => (
  <Stack screenOptions={{ headerShown: false, ...edgeSwipeOnly, ...options }} />
);
