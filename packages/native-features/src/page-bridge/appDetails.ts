import { StatusBar } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { getConfig } from '../core/config';
import { getCommonParams } from '../core/reports/commonParams';
import { CloudStatusStorageEvent } from '../core/storage/keyValueStores';
import { isRecord } from '../core/utils/records';

export const getStatusBarHeight = () => String(StatusBar.currentHeight ?? 0);

/** Data about the app and the phone that all web pages may read. */
export function getAppDetails() {
  const { packageName, channel, appVerCode, appVerName, os, osVerCode, osVerName } = getCommonParams();
  return { packageName, channel, appVerCode, appVerName, os, osVerCode, osVerName };
}

export function getClientType() {
  const { clientType } = getConfig();
  return clientType ? { clientType } : {};
}

function getTouristId() {
  const tourist: unknown = CloudStatusStorageEvent.getString('touristId');
  return isRecord(tourist) && tourist.tourist_id ? String(tourist.tourist_id) : '';
}

/** The maker's web pages read these values from the user agent. */
export const userAgentExtra = ({ top, bottom }: EdgeInsets) => ({
  ...getAppDetails(),
  statusBarHeight: String(StatusBar.currentHeight ?? top),
  isNative: true,
  insetbottom: bottom,
  touristMode: useTouristModeStore.getState().tourist_mode,
  ...getClientType(),
  touristId: getTouristId(),
});

/** Only for the maker's own web pages, as the headers identify the user. */
export function headersMap() {
  const { uuid, uid = '' } = getCommonParams();
  return { ticket: useUserStore.getState().userInfo.ticket, uuid, uid };
}
