import { autoLogin, getUserInfo } from 'native-features/src/account/nativeUserCenter';
import { useUserStore } from 'native-features/src/account/userStore';
import { startRenewal } from 'native-features/src/core/requests/ticketRenewal';

const PROFILE_FIELDS = ['nickname', 'avatar', 'email', 'phone', 'username'] as const;

const isCurrentTicket = (ticket: string) => useUserStore.getState().userInfo.ticket === ticket;

async function updateProfile(ticket: string) {
  const profile = await getUserInfo();
  // The user may have signed out or switched accounts during the request.
  if (!isCurrentTicket(ticket)) return;
  const { userInfo, setUserInfo } = useUserStore.getState();
  const fields = PROFILE_FIELDS.map((name) => [name, profile[name] || userInfo[name] || '']);
  setUserInfo({ ...userInfo, ...Object.fromEntries(fields) });
}

/** Resolves to the new ticket, or to an empty text if the user has signed out or switched accounts since. */
async function exchangeTicket(ticket: string) {
  const response = await autoLogin();
  if (!isCurrentTicket(ticket)) return '';
  const newTicket = typeof response?.ticket === 'string' && response.ticket ? response.ticket : ticket;
  useUserStore.getState().saveTicket(newTicket);
  return newTicket;
}

/** Silently exchanges the ticket with which the app has started for a new one. A login since then needs none. */
export async function renewLogin(ticket: string) {
  if (!ticket || !isCurrentTicket(ticket) || useUserStore.getState().userInfo.passid === 0) return;
  try {
    const newTicket = exchangeTicket(ticket);
    startRenewal(
      ticket,
      newTicket.catch(() => ''),
    );
    if (await newTicket) await updateProfile(await newTicket);
  } catch (error) {
    console.warn('The login was not renewed', error);
  }
}
