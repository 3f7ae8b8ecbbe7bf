import '@/shell/startUp/beforeFirstRender';
import { PageError } from '@/shell/PageError';

export { RootLayout as default } from '@/shell/RootLayout';

/** When a link starts the app, its page opens above the tabs. */
export const unstable_settings = { anchor: '(tabs)', screenErrorBoundary: PageError };
