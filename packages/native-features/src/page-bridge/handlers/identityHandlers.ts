import { statistics } from 'platform/src/statistics/statistics';
import { useTouristModeStore } from '../../account/touristMode';
import { useUserStore } from '../../account/userStore';
import { getCommonParams } from '../../core/reports/commonParams';
import { decrypt, encrypt } from '../../core/requests/payloadCipher';
import { isRecord } from '../../core/utils/records';
import type { BridgeHandlers } from '../BridgedWebView';
import { getAppDetails, getClientType, getStatusBarHeight, headersMap } from '../pageDetails';
import { done, refused } from './answers';
import { givenText } from './givenText';

async function getHeader() {
  const text: unknown = (await statistics.getHeaderInfo()) || '{}';
  if (typeof text !== 'string') return '';
  const info: unknown = JSON.parse(text);
  return isRecord(info) && info.header ? info.header : info;
}

/** What pages may learn about the app, the phone and the user. */
export const identityHandlers: BridgeHandlers = {
  jsx_getAppInfo: () => done({ ...getAppDetails(), statusBarHeight: getStatusBarHeight() }),

  jsx_getCommonParam: () =>
    done({ ...headersMap(), ...getAppDetails(), statusBarHeight: getStatusBarHeight(), ...getClientType() }),

  jsx_getUserInfo() {
    const { uuid, uid } = getCommonParams();
    const touristMode = useTouristModeStore.getState().tourist_mode;
    return done({ ...useUserStore.getState().userInfo, touristMode, uuid, uid });
  },

  jsx_updateUserInfo: async () => done({ ...(await useUserStore.getState().updateUserInfo()) }),

  jsx_getInviteCode: () => done({ invite_code: useUserStore.getState().userInfo.invite_code ?? '' }),

  jsx_getDorqHeader: async () => done(await getHeader()),

  async jsx_encryptString({ plainText }) {
    const text = givenText(plainText);
    return text === undefined ? refused() : done({ encryptText: await encrypt(text) });
  },

  jsx_decryptString: async ({ encryptText }) =>
    typeof encryptText === 'string' ? done({ plainText: await decrypt(encryptText) }) : refused(),
};
