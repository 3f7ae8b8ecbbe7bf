import { Linking } from 'react-native';
import { openEncryptedKeyValue } from '../keyValue/encryptedKeyValue';
import type { KeyValueStorage } from '../keyValue/keyValue';
import { askMaker } from '../makerService/makerService';
import { settings } from '../settings/settings';

/** What the user center answers: a record whose fields its callers pick. */
export type UserCenterAnswer = Record<string, unknown>;

const TICKET_KEY = 'ticket';
let openedSession: KeyValueStorage | undefined;
// Opened when it is needed: the phone's secure store is slow, and the first screen has no use for this.
const session = () => {
  openedSession ??= openEncryptedKeyValue('userCenter');
  return openedSession;
};
let config: Record<string, unknown> = {};

async function ask(operation: string, body: Record<string, unknown> = {}): Promise<UserCenterAnswer> {
  const answer = await askMaker(`user-center/${operation}`, {
    ...body,
    ticket: session().getString(TICKET_KEY) ?? '',
    environment: config._ENV,
  });
  return answer && typeof answer === 'object' ? { ...answer } : {};
}

async function signIn(operation: string, body?: Record<string, unknown>) {
  const answer = await ask(operation, body);
  if (typeof answer.ticket === 'string') session().set(TICKET_KEY, answer.ticket);
  return answer;
}

async function signOut() {
  const left = ask('logout');
  session().delete(TICKET_KEY);
  await left;
}

export type UserCenterPage = 'home' | 'password' | 'email' | 'phone' | 'account' | 'avatar' | 'nickname';

/** The maker's user center: it signs users in and out and keeps its own session beside the app's. */
export const userCenter = {
  configure(next: Record<string, unknown>) {
    config = next;
  },
  autoLogin: () => signIn('auto-login'),
  getUserInfo: () => ask('user-info'),
  checkAliQuickLogin: () => ask('one-tap-check'),
  loginByOneClick: () => signIn('one-tap-login'),
  sendCodeForPhoneLoginWithPhoneNumber: (phone: string) => ask('send-login-code', { phone }),
  loginByPhoneNumber: (phone: string, code: string) => signIn('phone-login', { phone, code }),
  loginByWeixin: () => signIn('wechat-login'),
  logout: signOut,
  sendLogoffSmsCode: () => ask('send-logoff-code'),
  async logoffByPhone(code: string) {
    const answer = await ask('logoff', { code });
    session().delete(TICKET_KEY);
    return answer;
  },
  openPage: (page: UserCenterPage) => Linking.openURL(`${settings.serviceOrigin}/user-center/${page}`),
};
