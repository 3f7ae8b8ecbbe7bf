import { DarkTheme, Stack, ThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { OverlayHost } from 'native-features/src/components/overlays/overlays';
import { KeyboardProvider } from 'platform/src/keyboard/keyboard';
import { SafeAreaProvider } from 'react-native-safe-area-context';

export function RootLayout() {
  return (
    <SafeAreaProvider>
      <ThemeProvider value={DarkTheme}>
        <KeyboardProvider>
          <Stack screenOptions={{ headerShown: false }} />
        </KeyboardProvider>
        <StatusBar style="light" />
        <OverlayHost />
      </ThemeProvider>
    </SafeAreaProvider>
  );
}
