import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent } from '@testing-library/react-native';
import { LayerHost } from 'native-features/src/components/layers/LayerHost';
import { queryClient } from 'native-features/src/core/requests/queryClient';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

export const INSETS = { top: 24, right: 0, bottom: 16, left: 0 };
const METRICS = { frame: { x: 0, y: 0, width: 360, height: 800 }, insets: INSETS };

// Jest would wait for the time after which unused answers are forgotten.
const { queries: options } = queryClient.getDefaultOptions();
queryClient.setDefaultOptions({ queries: { ...options, gcTime: Number.POSITIVE_INFINITY } });

/** What a component finds around it in the app. */
export const App = ({ children }: { children?: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <SafeAreaProvider initialMetrics={METRICS}>
      {children}
      <LayerHost />
    </SafeAreaProvider>
  </QueryClientProvider>
);

let now = 0;
/** Each press comes a second later: those that follow each other at once count as one. */
export async function press(element: Parameters<typeof fireEvent.press>[0]) {
  now += 1000;
  jest.spyOn(Date, 'now').mockReturnValue(now);
  await act(async () => fireEvent.press(element));
}
