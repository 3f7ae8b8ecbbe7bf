import { buildInfo } from 'platform/src/device/buildInfo';
import type { NativeAppConfig } from 'platform/src/device/device';
import { Platform } from 'react-native';

/** The device's ids from the statistics module. */
export type HeaderInfo = {
  ua?: string;
  oaid?: string;
  android_id?: string;
  local_id?: { imei?: string; wmac?: string };
};

/** Information about the app and the device for requests, statistics events and web pages. */
export type CommonParams = {
  osVerCode: number | string;
  osVerName: string;
  appVerName: string;
  appVerCode: string;
  channel: string;
  packageName: string;
  os: string;
  uuid: string;
  uid?: string;
  headerInfo?: HeaderInfo;
  apiEncrypt?: boolean;
};

let commonParams: CommonParams = {
  osVerCode: (typeof Platform.Version === 'number' && Platform.Version) || 0,
  osVerName: buildInfo.appVersionName,
  appVerName: '',
  appVerCode: '',
  channel: '',
  packageName: '',
  os: 'android',
  uuid: '',
};

export const getCommonParams = () => commonParams;

export function setCommonParams(params: CommonParams) {
  commonParams = { ...params };
}

/** Only pass fields that have changed, as others may have been updated at the same time. */
export function updateCommonParams(changed: Partial<CommonParams>) {
  commonParams = { ...commonParams, ...changed };
}

export const CommonParamsManager = { getCommonParams, setCommonParams, updateCommonParams };

export const buildParams = (native: NativeAppConfig): Partial<CommonParams> => ({
  appVerName: native.appVersionName,
  appVerCode: String(native.appVersionCode),
  channel: native.appChannel,
  packageName: native.applicationId,
  osVerCode: native.osVersion,
  osVerName: native.osVersion,
});
