import { DarkTheme, ThemeProvider, useNavigationContainerRef } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { NativeFeatures } from 'native-features/src/NativeFeatures';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { useEffect } from 'react';
import { useIncomingLinks } from './links/useIncomingLinks';
import { useDeferredNotificationPermission } from './notifications/useDeferredNotificationPermission';
import { RootStack } from './RootStack';
import { SecondPressGuard } from './SecondPressGuard';
import { useStartUp } from './startUp/useStartUp';

// The background is visible while one page replaces another, so it has the colour of the pages.
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: '#121212' } };

export const RootLayout = crashReports.wrap(() => {
  const navigation = useNavigationContainerRef();
  useEffect(() => {
    crashReports.registerNavigation(navigation);
  }, [navigation]);
  useDeferredNotificationPermission();
  useIncomingLinks();
  useStartUp();

  return (
    <NativeFeatures>
      <ThemeProvider value={theme}>
        <RootStack />
        <SecondPressGuard />
        <StatusBar style="light" />
      </ThemeProvider>
    </NativeFeatures>
  );
});
