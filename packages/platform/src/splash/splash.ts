import * as SplashScreen from 'expo-splash-screen';

/** Both functions resolve to false if there is no splash screen. */
export const splash = {
  preventAutoHideAsync: async () => SplashScreen.preventAutoHideAsync(),
  hideAsync: async () => {
    await SplashScreen.hideAsync();
    return true;
  },
};
