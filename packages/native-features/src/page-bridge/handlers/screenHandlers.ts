import { upgrade } from 'platform/src/upgrade/upgrade';
import { toWebUrl } from 'platform/src/webView/webUrl';
import { goToLogin } from '../../account/loginGate';
import { goBackOrHome, pressBack } from '../../components/Header';
import { openPage, router } from '../../core/navigation/openPage';
import { hasPage } from '../../core/navigation/pageRegistry';
import { showToast } from '../../core/toast';
import { isRecord } from '../../core/utils/records';
import { isAppPath, withParams } from '../allowedUrls';
import type { BridgeHandlers } from '../BridgedWebView';
import { openDeepLink } from '../openDeepLink';
import { WebviewStore } from '../WebviewStore';
import { rejected, succeeded } from './responses';
import { toTextParams } from './textParams';

function openWebPage(url: unknown, config: unknown, pathname: '/webview' | '/link') {
  const uri = toWebUrl(url);
  if (!uri) return rejected();
  router.push({ pathname, params: { uri, ...(config ? { config: JSON.stringify(config) } : {}) } });
  return succeeded();
}

/** Requests that open, close or change pages of the app. */
export const screenHandlers: BridgeHandlers = {
  jsx_onNeedInterceptBack({ needIntercept }) {
    if (needIntercept !== 0 && needIntercept !== 1) return rejected();
    WebviewStore.setState({ needIntercept });
    return succeeded();
  },

  jsx_goBack() {
    pressBack();
    return succeeded();
  },

  async jsx_closeWindow() {
    const { closeWindowHandler } = WebviewStore.getState();
    if (closeWindowHandler) await closeWindowHandler();
    else goBackOrHome();
    return succeeded();
  },

  jsx_setStatusBarFontDark({ dark }) {
    WebviewStore.setState({ statusBarStyle: dark === true ? 'dark' : 'light' });
    return succeeded();
  },

  jsx_startCommonWebActivity: ({ url, config }) =>
    openWebPage(url, config, isRecord(config) && config.showTitleBar === true ? '/link' : '/webview'),

  jsx_openLink: ({ url, config }) => openWebPage(url, config, '/link'),

  jsx_openNativeView({ path, params }) {
    if (!isAppPath(path)) return rejected();
    if (!hasPage(path)) {
      showToast('敬请期待');
      return rejected();
    }
    const textParams = isRecord(params) ? toTextParams(params) : {};
    openDeepLink(withParams(path, textParams), () => openPage({ pathname: path, params: textParams }));
    return succeeded();
  },

  jsx_openInviteShare() {
    openPage({ pathname: '/invite-share' });
    return succeeded();
  },

  jsx_goToLogin({ reqId }) {
    goToLogin('', reqId === undefined ? {} : { reqId: String(reqId) });
    return succeeded();
  },

  jsx_requestAppUpgrade() {
    upgrade.checkUpdate(true);
    return succeeded();
  },
};
