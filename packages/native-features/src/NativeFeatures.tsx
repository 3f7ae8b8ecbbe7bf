import { QueryClientProvider } from '@tanstack/react-query';
import { KeyboardProvider } from 'platform/src/keyboard/keyboard';
import { TouchWatch } from 'platform/src/touches/TouchWatch';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
// Requests ask it who is signed in.
import './account/accountSession';
import { LayerHost } from './components/layers/LayerHost';
import { GlobalLoadingHost } from './components/loading/GlobalLoadingHost';
import { ToastHost } from './components/ToastHost';
import { usePageList } from './core/pages/usePageList';
import { queries } from './core/requests/queries';
import { noteTouch } from './creation/unsentWork';
import { RegisterSuccessHost } from './mine/RegisterSuccessHost';

export { configure } from './core/config';

/** What all pages need around them. It belongs into the root layout of the app, around the navigator. */
export function NativeFeatures({ children }: { children: ReactNode }) {
  usePageList();
  return (
    <QueryClientProvider client={queries}>
      <SafeAreaProvider>
        <KeyboardProvider>
          <LayerHost>
            <TouchWatch onTouch={noteTouch}>{children}</TouchWatch>
          </LayerHost>
        </KeyboardProvider>
        <RegisterSuccessHost />
        <GlobalLoadingHost />
        <ToastHost />
      </SafeAreaProvider>
    </QueryClientProvider>
  );
}
