import { QueryClientProvider } from '@tanstack/react-query';
import { KeyboardProvider } from 'platform/src/keyboard/keyboard';
import { TouchListener } from 'platform/src/touches/TouchListener';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
// Tells requests who is signed in.
import './account/accountSession';
import { LayerHost } from './components/layers/LayerHost';
import { OverridesProvider } from './components/overrides';
import { ToastHost } from './components/ToastHost';
import { useRegisterPages } from './core/navigation/useRegisterPages';
import { queryClient } from './core/requests/queryClient';
import { markTouched } from './creation/unsavedForms';
import type { HostOverrides } from './hostOverrides.types';
import { RegisterSuccessHost } from './mine/RegisterSuccessHost';

export { configure } from './core/config';

/**
 * The providers and layers that all pages need. Host apps wrap their navigator in it. The overrides that they pass apply
 * to all pages.
 */
export function NativeFeatures({ children, ...overrides }: HostOverrides & { children: ReactNode }) {
  useRegisterPages();
  return (
    <QueryClientProvider client={queryClient}>
      <SafeAreaProvider>
        <OverridesProvider from={overrides}>
          <KeyboardProvider>
            <LayerHost>
              <TouchListener onTouch={markTouched}>{children}</TouchListener>
            </LayerHost>
          </KeyboardProvider>
          <RegisterSuccessHost />
          <ToastHost />
        </OverridesProvider>
      </SafeAreaProvider>
    </QueryClientProvider>
  );
}
