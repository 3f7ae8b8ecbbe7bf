import { QueryClientProvider } from '@tanstack/react-query';
import { DarkTheme, ThemeProvider, useNavigationContainerRef } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { LayerHost } from 'native-features/src/components/layers/LayerHost';
import { GlobalLoadingHost } from 'native-features/src/components/loading/GlobalLoadingHost';
import { ToastHost } from 'native-features/src/components/ToastHost';
import { queries } from 'native-features/src/core/queries';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { KeyboardProvider } from 'platform/src/keyboard/keyboard';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RegisterSuccessHost } from './account/RegisterSuccessHost';
import { useIncomingLinks } from './links/useIncomingLinks';
import { useDeferredNotificationPermission } from './notifications/useDeferredNotificationPermission';
import { RootStack } from './RootStack';
import { SecondPressGuard } from './SecondPressGuard';
import { useStartUp } from './startUp/useStartUp';

// The colour of the pages, so that nothing else shows between two of them.
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: '#121212' } };

/** Everything that surrounds the pages. */
export const RootLayout = crashReports.wrap(() => {
  const navigation = useNavigationContainerRef();
  useEffect(() => {
    crashReports.registerNavigation(navigation);
  }, [navigation]);
  useDeferredNotificationPermission();
  useIncomingLinks();
  useStartUp();

  return (
    <QueryClientProvider client={queries}>
      <SafeAreaProvider>
        <ThemeProvider value={theme}>
          <KeyboardProvider>
            <RootStack />
            <LayerHost />
          </KeyboardProvider>
          <SecondPressGuard />
          <StatusBar style="light" />
          <RegisterSuccessHost />
          <GlobalLoadingHost />
          <ToastHost />
        </ThemeProvider>
      </SafeAreaProvider>
    </QueryClientProvider>
  );
});
