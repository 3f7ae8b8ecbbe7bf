import { setStringAsync } from 'expo-clipboard';
import { Linking } from 'react-native';
import { bang } from '../../core/reports/bang';
import { isExternalUrlAllowed } from '../allowedUrls';
import type { BridgeHandlers } from '../BridgedWebView';
import { failed, rejected, succeeded } from './responses';
import { toOptionalText } from './textParams';

/** Package name → URL scheme of the apps whose installation web pages can check. */
const SCHEMES: Record<string, string> = {
  'com.tencent.mm': 'weixin',
  'com.eg.android.AlipayGphone': 'alipays',
  'com.tencent.mobileqq': 'mqq',
  'com.fennick.orvo': 'orvo',
};

async function isInstalled(packageName: unknown) {
  const scheme = Object.entries(SCHEMES).find(([name]) => name === packageName)?.[1];
  return scheme !== undefined && Linking.canOpenURL(`${scheme}://`);
}

/** Requests that use the phone or its other apps. */
export const phoneHandlers: BridgeHandlers = {
  jsx_log: () => succeeded(),
  jsx_savePhoto: () => succeeded(),

  jsx_queryApp: ({ packageName }) =>
    isInstalled(packageName).then(
      (installed) => succeeded({ installed }),
      () => failed({ installed: false }),
    ),

  jsx_OpenDeepLink({ url }) {
    if (!isExternalUrlAllowed(url)) return rejected();
    Linking.openURL(url).catch(() => {});
    return succeeded();
  },

  async jsx_ClipBoard(payload) {
    const text = toOptionalText(payload.text);
    if (text === undefined) return rejected();
    await setStringAsync(text);
    return succeeded({ text });
  },

  jsx_statistics(event) {
    bang(event);
    return succeeded();
  },
};
