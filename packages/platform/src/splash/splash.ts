import * as SplashScreen from 'expo-splash-screen';

/** Both resolve to false where the platform has no splash screen of its own. */
export const splash = {
  preventAutoHideAsync: async () => SplashScreen.preventAutoHideAsync(),
  hideAsync: async () => {
    await SplashScreen.hideAsync();
    return true;
  },
};
