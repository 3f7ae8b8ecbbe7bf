import { environment } from 'platform/src/environment/environment';
import { statistics } from 'platform/src/statistics/statistics';
import '../../account/accountSession';
import { useTouristModeStore } from '../../account/touristMode';
import { useUserStore } from '../../account/userStore';
import { getCommonParams, setCommonParams } from '../reports/commonParams';
import { buildRequestHeaders } from './requestHeaders';

const INFO = { ua: 'phone', oaid: 'ad', android_id: 'android', local_id: { imei: 'imei', wmac: 'mac' } };

const initialParams = getCommonParams();
const getEnv = jest.spyOn(environment, 'getEnv');
const getHeaderInfo = jest.spyOn(statistics, 'getHeaderInfo');

beforeEach(() => {
  setCommonParams(initialParams);
  useTouristModeStore.setState({ cloud: false });
  getEnv.mockResolvedValue('online');
  getHeaderInfo.mockResolvedValue(JSON.stringify({ header: INFO }));
});

it('contains the ticket of the signed-in user', async () => {
  expect(await buildRequestHeaders('shell')).toMatchObject({ 'x-ticket': '' });
  useUserStore.getState().saveTicket('ticket');
  expect(await buildRequestHeaders('shell')).toMatchObject({ 'x-ticket': 'ticket' });
});

it.each([
  ['shell', false, { 'x-oa-id': 'ad', 'x-ua': 'phone' }],
  ['shell', true, { 'x-oa-id': '', 'x-ua': '' }],
  ['package', false, { 'x-oa-id': 'ad', 'x-ua': 'phone', 'x-android-id': 'android', 'x-imei': 'imei', 'x-mac': 'mac' }],
  ['package', true, { 'x-oa-id': 'ad', 'x-ua': 'phone', 'x-android-id': '', 'x-imei': '', 'x-mac': '' }],
] as const)('contains the device ids of the variant %s with the cloud flag %s', async (variant, cloud, expected) => {
  useTouristModeStore.setState({ cloud });
  const headers = await buildRequestHeaders(variant);
  const names = ['x-oa-id', 'x-ua', 'x-android-id', 'x-imei', 'x-mac'];
  expect(Object.fromEntries(Object.entries(headers).filter(([name]) => names.includes(name)))).toEqual(expected);
});

it('loads the device’s info again until it is valid', async () => {
  getHeaderInfo.mockResolvedValueOnce('').mockResolvedValueOnce('no JSON').mockResolvedValueOnce(JSON.stringify(INFO));
  const agents = [];
  for (let call = 0; call < 4; call += 1) agents.push((await buildRequestHeaders('shell'))['x-ua']);
  expect(agents).toEqual(['', '', 'phone', 'phone']);
});

it('loads the device’s ids only once', async () => {
  jest.spyOn(statistics, 'uuidString').mockResolvedValueOnce('uuid').mockResolvedValue('later');
  jest.spyOn(statistics, 'getDorqUid').mockResolvedValueOnce('uid').mockResolvedValue('later');
  const first = await buildRequestHeaders('shell');
  const second = await buildRequestHeaders('shell');
  expect(first).toMatchObject({ 'x-tourist-uuid': 'uuid', 'x-dorq-uid': 'uid' });
  expect(second).toEqual({ ...first, 'x-request-id': expect.any(String) });
  expect(second['x-request-id']).not.toBe(first['x-request-id']);
});

it.each([
  ['online', undefined],
  ['', undefined],
  ['st1', '1'],
])('in the environment “%s”, the header NOT is %s', async (name, expected) => {
  getEnv.mockResolvedValue(name);
  expect((await buildRequestHeaders('shell')).NOT).toBe(expected);
});

it('assumes the online environment when it can’t be read', async () => {
  getEnv.mockRejectedValue(new Error('no answer'));
  expect((await buildRequestHeaders('shell')).NOT).toBeUndefined();
});

it('contains a default channel and a request id', async () => {
  setCommonParams({ ...initialParams, appVerName: '1.0.0', channel: '' });
  const headers = await buildRequestHeaders('shell');
  expect(headers).toMatchObject({
    'x-channel': 'gf_default',
    'x-request-id': expect.stringMatching(/^[1-9a-f][0-9a-f]{31}$/),
  });
});
