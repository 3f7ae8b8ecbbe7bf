import 'native-features/src/account/accountSession';
import { configure } from 'native-features/src/core/config';
import { settings } from 'platform/src/settings/settings';
import { getHost, urlMap } from './environments';
import { httpGet, httpPost } from './serviceRequests';

/** Tools that may be opened before the user signs in: they ask for it when something is submitted. */
const DEFERRED_LOGIN_TOOL_TYPES = [
  1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 14, 16, 17, 18, 19, 20, 21, 22, 23, 24, 35, 36, 115, 190, 193, 164, 170, 171,
  172, 208, 209, 212, 225, 240, 255, 256, 257, 258, 259, 260, 261,
];

configure({
  aiStory: {
    enabled: true,
    styleSelection: { borderColor: '#b286f1', backgroundColor: '#30263e' },
    keywordAppearance: {
      gradient: ['#d400ff', '#7e1bff', '#09c7e1'],
      badgeColor: '#b88bd9',
      badgeBackground: '#302538',
    },
  },
  getHost,
  httpGet,
  httpPost,
  urlMap,
  theme: { taskProgress: { secondaryButtonBackground: '#303136' } },
  taskProgress: { homePath: '/', homeButtonVariant: 'secondary' },
  batchUpload: { homePath: '/' },
  webview: { trustedH5Hosts: settings.trustedH5Hosts },
  deferredLoginToolTypes: DEFERRED_LOGIN_TOOL_TYPES,
});
