import { Linking } from 'react-native';
import { openEncryptedKeyValue } from '../keyValue/encryptedKeyValue';
import type { KeyValueStorage } from '../keyValue/keyValue';
import { postToMaker } from '../makerService/makerService';
import { settings } from '../settings/settings';

/** Callers check the fields that they use. */
export type UserCenterResponse = Record<string, unknown>;

const TICKET_KEY = 'ticket';
let session: KeyValueStorage | undefined;
// Opened on first use: the phone's secure store is slow, and the first page doesn't need it.
const getSession = () => {
  session ??= openEncryptedKeyValue('userCenter');
  return session;
};
let config: Record<string, unknown> = {};

async function request(operation: string, body: Record<string, unknown> = {}): Promise<UserCenterResponse> {
  const ticket = getSession().getString(TICKET_KEY) ?? '';
  return { ...(await postToMaker(`user-center/${operation}`, { ...body, ticket, environment: config._ENV })) };
}

async function signIn(operation: string, body?: Record<string, unknown>) {
  const response = await request(operation, body);
  if (typeof response.ticket === 'string') getSession().set(TICKET_KEY, response.ticket);
  return response;
}

async function signOut() {
  const response = request('logout');
  getSession().delete(TICKET_KEY);
  await response;
}

export type UserCenterPage = 'home' | 'password' | 'email' | 'phone' | 'account' | 'avatar' | 'nickname';

/** The maker's user center. Its session is separate from the app's own one. */
export const userCenter = {
  configure(next: Record<string, unknown>) {
    config = next;
  },
  autoLogin: () => signIn('auto-login'),
  getUserInfo: () => request('user-info'),
  checkAliQuickLogin: () => request('one-tap-check'),
  loginByOneClick: () => signIn('one-tap-login'),
  sendCodeForPhoneLoginWithPhoneNumber: (phone: string) => request('send-login-code', { phone }),
  loginByPhoneNumber: (phone: string, code: string) => signIn('phone-login', { phone, code }),
  loginByWeixin: () => signIn('wechat-login'),
  logout: signOut,
  sendLogoffSmsCode: () => request('send-logoff-code'),
  async logoffByPhone(code: string) {
    const response = await request('logoff', { code });
    getSession().delete(TICKET_KEY);
    return response;
  },
  openPage: (page: UserCenterPage) => Linking.openURL(`${settings.serviceOrigin}/user-center/${page}`),
};
