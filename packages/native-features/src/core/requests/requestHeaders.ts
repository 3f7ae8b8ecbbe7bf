import { device } from 'platform/src/device/device';
import { environment } from 'platform/src/environment/environment';
import { statistics } from 'platform/src/statistics/statistics';
import { buildParams, getCommonParams, type HeaderInfo, updateCommonParams } from '../reports/commonParams';
import { isRecord, parseRecord } from '../utils/records';
import { session } from './session';

const REQUEST_ID_LENGTH = 32;

/** `shell`: for the client that the app configures. `package`: for all other requests, with more device ids. */
type HeaderVariant = 'shell' | 'package';

const createRequestId = () =>
  Array.from({ length: REQUEST_ID_LENGTH }, () => Math.floor(Math.random() * 16).toString(16))
    .join('')
    .replace(/^0/, '1');

const isOnline = async () => {
  const name = await environment.getEnv('nemb').catch(() => '');
  return (name || 'online') === 'online';
};

async function ensureBuildParams() {
  if (getCommonParams().appVerName) return;
  updateCommonParams(buildParams(await device.getAllConfig()));
}

async function getUuid() {
  const cached = getCommonParams().uuid;
  if (cached) return cached;
  const uuid = await statistics.uuidString();
  updateCommonParams({ uuid });
  return uuid;
}

async function getUid() {
  const cached = getCommonParams().uid;
  if (cached) return cached;
  // The platform creates its user id only after the device's id.
  await statistics.uuidString();
  const uid = await statistics.getDorqUid();
  updateCommonParams({ uid });
  return uid;
}

function parseHeaderInfo(text: string): HeaderInfo {
  const info = parseRecord(text);
  return isRecord(info.header) ? info.header : info;
}

async function getHeaderInfo() {
  const cached = getCommonParams().headerInfo;
  if (cached) return cached;
  const headerInfo = parseHeaderInfo(await statistics.getHeaderInfo());
  if (Object.keys(headerInfo).length > 0) updateCommonParams({ headerInfo });
  return headerInfo;
}

async function getDeviceHeaders(variant: HeaderVariant, cloud: boolean): Promise<Record<string, string>> {
  if (variant === 'shell') {
    const { oaid = '', ua = '' } = cloud ? {} : await getHeaderInfo();
    return { 'x-oa-id': oaid, 'x-ua': ua };
  }
  const { oaid = '', ua = '', android_id = '', local_id } = await getHeaderInfo();
  return {
    'x-oa-id': oaid,
    'x-android-id': cloud ? '' : android_id,
    'x-imei': cloud ? '' : (local_id?.imei ?? ''),
    'x-mac': cloud ? '' : (local_id?.wmac ?? ''),
    'x-ua': ua,
  };
}

/** The headers contain the user's ticket, so they must only be sent to the service's own hosts. */
export async function buildRequestHeaders(variant: HeaderVariant): Promise<Record<string, string>> {
  const ticket = session.getTicket();
  const cloud = session.isCloud();
  const online = await isOnline();
  await ensureBuildParams();
  const params = getCommonParams();

  return {
    'x-ticket': ticket,
    'x-package-name': params.packageName,
    'x-app-ver-code': params.appVerCode,
    'x-app-ver-name': params.appVerName,
    'x-os-ver-code': String(params.osVerCode),
    'x-os-ver-name': params.osVerName,
    'x-os-platform': params.os,
    'x-channel': params.channel || 'gf_default',
    'x-tourist-uuid': await getUuid(),
    'x-dorq-uid': await getUid(),
    ...(await getDeviceHeaders(variant, cloud)),
    ...(online || params.apiEncrypt ? {} : { NOT: '1' }),
    'x-request-id': createRequestId(),
  };
}

export const getCommonRequestHeaders = () => buildRequestHeaders('package');
