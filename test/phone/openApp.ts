import { after } from 'node:test';
import { type Service, startService } from '../../service/startService.ts';
import { type PhoneData, startPhone } from './phone.ts';

async function signIn({ url }: Service) {
  const response = await fetch(`${url}/maker/user-center/one-tap-login`, { method: 'POST' });
  const userInfo = await response.json();
  const keyValues = {
    orvoApp: { 'user-storage': JSON.stringify({ state: { userInfo }, version: 0 }) },
    userCenter: { ticket: userInfo.ticket },
  };
  return { passid: Number(userInfo.passid), keyValues };
}

/** Starts the app with a signed-in user and its own local service. */
export async function openApp({ keyValues, album }: PhoneData = {}) {
  const service = await startService();
  const user = await signIn(service);
  const phone = await startPhone(service, { album, keyValues: { ...keyValues, ...user.keyValues } });
  after(async () => {
    phone.dispose();
    await service.close();
  });
  return { service, phone, passid: user.passid };
}
