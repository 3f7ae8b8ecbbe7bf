import '@/shell/startUp/beforeFirstRender';
import { PageError } from '@/shell/PageError';

export { RootLayout as default } from '@/shell/RootLayout';

/** A page that a link opens first has the tabs beneath it. */
export const unstable_settings = { anchor: '(tabs)', screenErrorBoundary: PageError };
