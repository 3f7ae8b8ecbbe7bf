import { QueryClientProvider } from '@tanstack/react-query';
import { KeyboardProvider } from 'platform/src/keyboard/keyboard';
import { TouchWatch } from 'platform/src/touches/TouchWatch';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
// Requests ask it who is signed in.
import './account/accountSession';
import { GivenParts } from './components/hostParts';
import { LayerHost } from './components/layers/LayerHost';
import { ToastHost } from './components/ToastHost';
import { usePageList } from './core/pages/usePageList';
import { queries } from './core/requests/queries';
import { noteTouch } from './creation/unsentWork';
import type { HostParts } from './hostParts.types';
import { RegisterSuccessHost } from './mine/RegisterSuccessHost';

export { configure } from './core/config';

/**
 * What all pages need around them. It belongs into the root layout of the app, around the navigator. Parts that it is
 * given stand in all pages.
 */
export function NativeFeatures({ children, ...parts }: HostParts & { children: ReactNode }) {
  usePageList();
  return (
    <QueryClientProvider client={queries}>
      <SafeAreaProvider>
        <GivenParts from={parts}>
          <KeyboardProvider>
            <LayerHost>
              <TouchWatch onTouch={noteTouch}>{children}</TouchWatch>
            </LayerHost>
          </KeyboardProvider>
          <RegisterSuccessHost />
          <ToastHost />
        </GivenParts>
      </SafeAreaProvider>
    </QueryClientProvider>
  );
}
