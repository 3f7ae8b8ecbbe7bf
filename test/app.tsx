import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent } from '@testing-library/react-native';
import { LayerHost } from 'native-features/src/components/layers/LayerHost';
import { queryClient } from 'native-features/src/core/requests/queryClient';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

export const INSETS = { top: 24, right: 0, bottom: 16, left: 0 };
const METRICS = { frame: { x: 0, y: 0, width: 360, height: 800 }, insets: INSETS };

// Jest would wait until unused cache entries expire.
const { queries: options } = queryClient.getDefaultOptions();
queryClient.setDefaultOptions({ queries: { ...options, gcTime: Number.POSITIVE_INFINITY } });

/** Renders a component with the providers and layers of the app. */
export const App = ({ children }: { children?: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <SafeAreaProvider initialMetrics={METRICS}>
      {children}
      <LayerHost />
    </SafeAreaProvider>
  </QueryClientProvider>
);

let now = 0;
/** Moves the time by a second before each press, because the app ignores presses that follow too quickly. */
export async function press(element: Parameters<typeof fireEvent.press>[0]) {
  now += 1000;
  jest.spyOn(Date, 'now').mockReturnValue(now);
  await act(async () => fireEvent.press(element));
}
