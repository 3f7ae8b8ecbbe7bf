import { StatusBar } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { useTouristModeStore } from '../account/touristMode';
import { useUserStore } from '../account/userStore';
import { getConfig } from '../core/config';
import { getCommonParams } from '../core/reports/commonParams';
import { CloudStatusStorageEvent } from '../core/storage/keyValueStores';
import { isRecord } from '../core/utils/records';

export const getStatusBarHeight = () => String(StatusBar.currentHeight ?? 0);

/** What every page may know of the app and the phone. */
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

/** What the maker's pages read from the user agent. */
export const userAgentExtra = ({ top, bottom }: EdgeInsets) => ({
  ...getAppDetails(),
  statusBarHeight: String(StatusBar.currentHeight ?? top),
  isNative: true,
  insetbottom: bottom,
  touristMode: useTouristModeStore.getState().tourist_mode,
  ...getClientType(),
  touristId: getTouristId(),
});

/** Headers for the maker's own pages: they say who the user is. */
export function headersMap() {
  const { uuid, uid = '' } = getCommonParams();
  return { ticket: useUserStore.getState().userInfo.ticket, uuid, uid };
}
