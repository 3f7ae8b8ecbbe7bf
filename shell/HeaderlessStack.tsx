import { type NativeStackNavigationOptions, Stack } from 'expo-router';

export const nativeStackAnimation = 'slide_from_right';

/** The layout of a group whose pages draw their own header. Its props are screen options for all of them. */
export const HeaderlessStack = (options: NativeStackNavigationOptions) => (
  <Stack screenOptions={{ headerShown: false, ...options }} />
);
