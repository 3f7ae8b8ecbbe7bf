import { statistics } from 'platform/src/statistics/statistics';
import { useTouristModeStore } from '../../account/touristMode';
import { useUserStore } from '../../account/userStore';
import { getCommonParams } from '../../core/reports/commonParams';
import { decrypt, encrypt } from '../../core/requests/payloadCipher';
import { isRecord } from '../../core/utils/records';
import { getAppDetails, getClientType, getStatusBarHeight, headersMap } from '../appDetails';
import type { BridgeHandlers } from '../BridgedWebView';
import { rejected, succeeded } from './responses';
import { toOptionalText } from './textParams';

async function getHeader() {
  const text: unknown = (await statistics.getHeaderInfo()) || '{}';
  if (typeof text !== 'string') return '';
  const info: unknown = JSON.parse(text);
  return isRecord(info) && info.header ? info.header : info;
}

/** Requests for data about the app, the phone and the user. */
export const identityHandlers: BridgeHandlers = {
  jsx_getAppInfo: () => succeeded({ ...getAppDetails(), statusBarHeight: getStatusBarHeight() }),

  jsx_getCommonParam: () =>
    succeeded({ ...headersMap(), ...getAppDetails(), statusBarHeight: getStatusBarHeight(), ...getClientType() }),

  jsx_getUserInfo() {
    const { uuid, uid } = getCommonParams();
    const touristMode = useTouristModeStore.getState().tourist_mode;
    return succeeded({ ...useUserStore.getState().userInfo, touristMode, uuid, uid });
  },

  jsx_updateUserInfo: async () => succeeded({ ...(await useUserStore.getState().updateUserInfo()) }),

  jsx_getInviteCode: () => succeeded({ invite_code: useUserStore.getState().userInfo.invite_code ?? '' }),

  jsx_getDorqHeader: async () => succeeded(await getHeader()),

  async jsx_encryptString({ plainText }) {
    const text = toOptionalText(plainText);
    return text === undefined ? rejected() : succeeded({ encryptText: await encrypt(text) });
  },

  jsx_decryptString: async ({ encryptText }) =>
    typeof encryptText === 'string' ? succeeded({ plainText: await decrypt(encryptText) }) : rejected(),
};
