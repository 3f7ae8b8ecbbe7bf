import type { RoutePath } from 'expo-router';
import { listTools } from 'native-features/src/core/tools';
import { configure } from 'native-features/src/NativeFeatures';
import { settings } from 'platform/src/settings/settings';
import { getHost, urlMap } from './environments';
import { httpGet, httpPost } from './serviceRequests';

declare module 'native-features/src/core/navigation/pageRegistry' {
  interface AppPages {
    path: Exclude<RoutePath, '/[...any]'>;
  }
}

configure({
  getHost,
  httpGet,
  httpPost,
  urlMap,
  webview: { trustedH5Hosts: settings.trustedH5Hosts },
  // Guests can open all tools, and sign in when they submit something.
  deferredLoginToolTypes: listTools().map(({ taskType }) => taskType),
  theme: { taskProgress: { secondaryButtonBackground: '#303136' } },
  taskProgress: { homeButtonVariant: 'secondary' },
  aiStory: {
    enabled: true,
    styleSelection: { borderColor: '#b286f1', backgroundColor: '#30263e' },
    voiceSelection: { textColor: '#27cbcf' },
    keywordAppearance: {
      gradient: ['#d400ff', '#7e1bff', '#09c7e1'],
      badgeColor: '#b88bd9',
      badgeBackground: '#302538',
    },
  },
});
