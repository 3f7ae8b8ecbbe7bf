import { after } from 'node:test';
import { type Service, startService } from '../../service/startService.ts';
import { type Contents, startPhone } from './phone.ts';

async function signIn({ url }: Service) {
  const answer = await fetch(`${url}/maker/user-center/one-tap-login`, { method: 'POST' });
  const userInfo = await answer.json();
  const stored = {
    orvoApp: { 'user-storage': JSON.stringify({ state: { userInfo }, version: 0 }) },
    userCenter: { ticket: userInfo.ticket },
  };
  return { passid: Number(userInfo.passid), stored };
}

/** The app as a signed-in creator finds it, with a service of its own. */
export async function openApp({ stored, album }: Contents = {}) {
  const service = await startService();
  const creator = await signIn(service);
  const phone = await startPhone(service, { album, stored: { ...stored, ...creator.stored } });
  after(async () => {
    phone.end();
    await service.close();
  });
  return { service, phone, passid: creator.passid };
}
