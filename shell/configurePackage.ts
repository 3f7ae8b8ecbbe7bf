import 'native-features/src/account/accountSession';
import { configure } from 'native-features/src/core/config';
import { listTools } from 'native-features/src/core/tools';
import { settings } from 'platform/src/settings/settings';
import { getHost, urlMap } from './environments';
import { httpGet, httpPost } from './serviceRequests';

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
  // All tools open signed out, and ask for the login when something is submitted.
  deferredLoginToolTypes: listTools().map(({ taskType }) => taskType),
});
