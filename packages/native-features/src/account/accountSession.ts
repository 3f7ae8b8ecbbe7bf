import { onStorageFull } from 'platform/src/keyValue/keyValue';
import { resetQueries } from '../core/requests/queryClient';
import { session } from '../core/requests/session';
import { showToast } from '../core/toast';
import { goToLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { getOwner, useUserStore } from './userStore';

Object.assign(session, {
  getTicket: () => useUserStore.getState().getTicket(),
  isCloud: () => useTouristModeStore.getState().cloud,
  signOut: () => useUserStore.getState().logoutFunc(),
  openLogin: () => goToLogin(''),
} satisfies typeof session);

useUserStore.subscribe(({ userInfo }, before) => {
  if (getOwner(userInfo) !== getOwner(before.userInfo)) resetQueries();
});

// The login is what the user would miss first at the next start.
onStorageFull(() => showToast('手机存储空间已满，请清理后再使用'));
