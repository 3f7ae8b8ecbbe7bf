import { autoLogin, getUserInfo } from 'native-features/src/account/nativeUserCenter';
import { useUserStore } from 'native-features/src/account/userStore';

const PROFILE_FIELDS = ['nickname', 'avatar', 'email', 'phone', 'username'] as const;

const isHeld = (ticket: string) => useUserStore.getState().userInfo.ticket === ticket;

async function updateProfile(ticket: string) {
  const profile = await getUserInfo();
  // Whoever signed out or changed meanwhile must not get the former user back.
  if (!isHeld(ticket)) return;
  const { userInfo, setUserInfo } = useUserStore.getState();
  const fields = PROFILE_FIELDS.map((name) => [name, profile[name] || userInfo[name] || '']);
  setUserInfo({ ...userInfo, ...Object.fromEntries(fields) });
}

/** Exchanges the ticket of a signed-in user for a new one, without a word to the user. */
export async function renewLogin() {
  const { ticket, passid } = useUserStore.getState().userInfo;
  if (!ticket || passid === 0) return;
  try {
    const answer = await autoLogin();
    if (!isHeld(ticket)) return;
    const renewed = typeof answer?.ticket === 'string' && answer.ticket ? answer.ticket : ticket;
    // At once: when the profile does not come, the next start still needs the new ticket.
    useUserStore.getState().saveTicket(renewed);
    await updateProfile(renewed);
  } catch (error) {
    console.warn('The login was not renewed', error);
  }
}
