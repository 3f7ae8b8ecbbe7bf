import { onStorageFull } from 'platform/src/keyValue/keyValue';
import { resetQueries } from '../core/requests/queryClient';
import { session } from '../core/requests/session';
import { showToast } from '../core/toast';
import { goToLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { getUserKey, useUserStore } from './userStore';

Object.assign(session, {
  getTicket: () => useUserStore.getState().getTicket(),
  getUserKey: () => getUserKey(useUserStore.getState().userInfo),
  isCloud: () => useTouristModeStore.getState().cloud,
  signOut: () => useUserStore.getState().logoutFunc(),
  openLogin: () => goToLogin(''),
} satisfies typeof session);

useUserStore.subscribe(({ userInfo }, { userInfo: previous }) => {
  // After a login by SMS, the user's id arrives later than the ticket.
  const isSameLogin = userInfo.ticket === previous.ticket && previous.passid <= 0;
  if (!isSameLogin && getUserKey(userInfo) !== getUserKey(previous)) resetQueries();
});

// When the storage is full, the login is not saved, and the user has to sign in again after a restart.
onStorageFull(() => showToast('手机存储空间已满，请清理后再使用'));
