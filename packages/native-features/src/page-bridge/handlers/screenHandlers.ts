import { router } from 'expo-router';
import { upgrade } from 'platform/src/upgrade/upgrade';
import { toWebAddress } from 'platform/src/webView/webAddress';
import { goToLogin } from '../../account/loginGate';
import { goBackOrHome } from '../../components/Header';
import { openPage } from '../../core/openPage';
import { isRecord } from '../../core/records';
import { nativeCallJs } from '../../core/webPages/nativeCallJs';
import { isAppPath } from '../allowedAddresses';
import { WebviewStore } from '../WebviewStore';
import { done, inFrontOnly, refused } from './answers';
import { givenText } from './givenText';

function openWebPage(url: unknown, config: unknown, pathname: '/webview' | '/link') {
  const uri = toWebAddress(url);
  if (!uri) return refused();
  router.push({ pathname, params: { uri, ...(config ? { config: JSON.stringify(config) } : {}) } });
  return done();
}

function goBack() {
  const { needIntercept, webViewRef, canWebViewGoBack } = WebviewStore.getState();
  if (needIntercept === 1) nativeCallJs('jsx_backHandle');
  else if (webViewRef && canWebViewGoBack) webViewRef.goBack();
  else goBackOrHome();
}

/** What pages may do with the app's screens. */
export const screenHandlers = inFrontOnly({
  jsx_onNeedInterceptBack({ needIntercept }) {
    if (needIntercept !== 0 && needIntercept !== 1) return refused();
    WebviewStore.setState({ needIntercept });
    return done();
  },

  jsx_goBack() {
    goBack();
    return done();
  },

  async jsx_closeWindow() {
    const { closeWindowHandler } = WebviewStore.getState();
    if (closeWindowHandler) await closeWindowHandler();
    else goBackOrHome();
    return done();
  },

  jsx_setStatusBarFontDark({ dark }) {
    WebviewStore.setState({ statusBarStyle: dark === true ? 'dark' : 'light' });
    return done();
  },

  jsx_startCommonWebActivity: ({ url, config }) =>
    openWebPage(url, config, isRecord(config) && config.showTitleBar === true ? '/link' : '/webview'),

  jsx_openLink: ({ url, config }) => openWebPage(url, config, '/link'),

  jsx_openNativeView({ path, params }) {
    if (!isAppPath(path)) return refused();
    const given = Object.entries(isRecord(params) ? params : {}).map(([name, value]) => [name, givenText(value)]);
    return openPage({ pathname: path, params: Object.fromEntries(given) }) ? done() : refused();
  },

  jsx_openInviteShare: () => (openPage({ pathname: '/invite-share' }) ? done() : refused()),

  jsx_goToLogin({ reqId }) {
    goToLogin('', reqId === undefined ? {} : { reqId: String(reqId) });
    return done();
  },

  jsx_requestAppUpgrade() {
    upgrade.checkUpdate(true);
    return done();
  },
});
