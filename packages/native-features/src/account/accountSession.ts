import { onStorageFull } from 'platform/src/keyValue/keyValue';
import { forgetAnswers } from '../core/requests/queries';
import { session } from '../core/requests/session';
import { showToast } from '../core/toast';
import { goToLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { type UserInfo, useUserStore } from './userStore';

Object.assign(session, {
  getTicket: () => useUserStore.getState().getTicket(),
  isCloud: () => useTouristModeStore.getState().cloud,
  signOut: () => useUserStore.getState().logoutFunc(),
  openLogin: () => goToLogin(''),
} satisfies typeof session);

/** A user gets a new ticket from time to time and stays the same. */
const getOwner = ({ ticket, passid }: UserInfo) => (ticket && passid > 0 ? passid : ticket);

useUserStore.subscribe(({ userInfo }, before) => {
  if (getOwner(userInfo) !== getOwner(before.userInfo)) forgetAnswers();
});

// The login is what the user would miss first at the next start.
onStorageFull(() => showToast('手机存储空间已满，请清理后再使用'));
