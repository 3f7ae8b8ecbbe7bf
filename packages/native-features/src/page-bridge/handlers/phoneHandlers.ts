import { setStringAsync } from 'expo-clipboard';
import { Linking } from 'react-native';
import { bang } from '../../core/reports/bang';
import { isExternalUrlAllowed } from '../allowedUrls';
import type { BridgeHandlers } from '../BridgedWebView';
import { done, failed, refused } from './answers';
import { givenText } from './givenText';

/** The apps that pages may ask for, by package name, each with a scheme that only it opens. */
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

/** What pages may do with the phone and its other apps. */
export const phoneHandlers: BridgeHandlers = {
  jsx_log: () => done(),
  jsx_savePhoto: () => done(),

  jsx_queryApp: ({ packageName }) =>
    isInstalled(packageName).then(
      (installed) => done({ installed }),
      () => failed({ installed: false }),
    ),

  jsx_OpenDeepLink({ url }) {
    if (!isExternalUrlAllowed(url)) return refused();
    Linking.openURL(url).catch(() => {});
    return done();
  },

  async jsx_ClipBoard(payload) {
    const text = givenText(payload.text);
    if (text === undefined) return refused();
    await setStringAsync(text);
    return done({ text });
  },

  jsx_statistics(event) {
    bang(event);
    return done();
  },
};
