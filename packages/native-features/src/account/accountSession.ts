import { session } from '../core/session';
import { goToLogin } from './loginGate';
import { useTouristModeStore } from './touristMode';
import { useUserStore } from './userStore';

Object.assign(session, {
  getTicket: () => useUserStore.getState().getTicket(),
  isCloud: () => useTouristModeStore.getState().cloud,
  signOut: () => useUserStore.getState().logoutFunc(),
  openLogin: () => goToLogin(''),
} satisfies typeof session);
