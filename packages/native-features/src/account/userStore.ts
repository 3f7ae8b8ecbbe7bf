import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { getApiUserInfo } from '../core/api/userApi';
import { persistStorage } from '../core/kept/persistStorage';
import { router } from '../core/pages/openPage';
import { forgetHighMixUser, setHighMixUser } from '../core/reports/crashReports';
import { showToast } from '../core/toast';
import { flag, id, maybe, number, oneOf, or, type Read, read, record, text } from '../core/values/read';
import { isRecord, type PlainRecord } from '../core/values/records';
import { logout } from './nativeUserCenter';

/** The values of `is_tourist`. */
export const TouristMode = { User: 0, Tourist: 1 } as const;

const userRecord = record({
  /** Empty when signed out. */
  ticket: or(text, ''),
  /** A real account has one above 0. */
  passid: or(number, -1),
  uid: or(id, ''),
  nickname: or(text, ''),
  avatar: or(text, ''),
  email: maybe(text),
  phone: maybe(text),
  username: maybe(text),
  /** The user's own invitation code. */
  invite_code: maybe(id),
  /** The user may still name who invited them. */
  show_referral_code_fill: maybe(flag),
  is_tourist: maybe(oneOf(TouristMode.User, TouristMode.Tourist)),
  is_first_login: maybe(number),
  is_pop_rating: maybe(number),
  /** Id of the web page request that opened the login page. */
  reqId: maybe(text),
});
export type UserInfo = Read<typeof userRecord> & { [fromService: string]: unknown };

export const userInfoInit: UserInfo = { ticket: '', avatar: '', nickname: '', uid: '', passid: -1 };

/** A user gets a new ticket from time to time and stays the same. */
export const getOwner = ({ ticket, passid }: UserInfo) => (ticket && passid > 0 ? passid : ticket);

/** What the device kept or the user center answered. Anything unreadable is nobody. */
export const toUserInfo = (value: unknown): UserInfo => read(userRecord, value) ?? { ...userInfoInit };

type UserStore = {
  userInfo: UserInfo;
  getTicket: () => string;
  saveTicket: (ticket: string) => void;
  setUserInfo: (userInfo: UserInfo) => void;
  updateUserInfo: () => Promise<UserInfo>;
  logoutFunc: (callback?: () => void) => void;
  /** Opens the page that deletes the account. Nobody hears of it when the user leaves that page instead. */
  pushLogoutForSingle: (onDone: () => void) => void;
  /** For whoever opened that page: the account is deleted, and the page closed. */
  onAccountDeleted: (() => void) | null;
};

const wasSignedIn = ({ passid, ticket }: UserInfo) => passid !== 0 || ticket !== '';

/** Reports and push messages name the account by its passid; the signed-out -1 is none. */
function introduceUser(user: UserInfo) {
  if (!(user.passid > 0)) return;
  const { passid, uid, nickname, phone, is_tourist } = user;
  statistics.setPassId(String(passid));
  push.setAlias(Date.now(), String(passid));
  setHighMixUser({ passid, uid, nickname, phone, is_tourist });
}

/** What happens from now on is nobody's. */
function forgetUser({ passid }: UserInfo) {
  if (passid > 0) push.deleteAlias(Date.now(), String(passid));
  statistics.setPassId('');
  forgetHighMixUser();
}

/** The service's fields over the held ones. A rating question once due stays due until it was asked. */
const mergeUserInfo = (held: UserInfo, fresh: PlainRecord) =>
  toUserInfo({
    ...held,
    ...Object.fromEntries(Object.entries(fresh).filter(([, value]) => value !== null)),
    ticket: held.ticket,
    is_pop_rating: fresh.is_pop_rating === 1 ? 1 : held.is_pop_rating,
  });

async function fetchUserInfo() {
  try {
    const { data } = await getApiUserInfo();
    return isRecord(data) && Object.keys(data).length > 0 ? data : null;
  } catch {
    return null;
  }
}

export const useUserStore = create<UserStore>()(
  persist(
    (set, get) => ({
      userInfo: userInfoInit,
      getTicket: () => get().userInfo.ticket,
      saveTicket: (ticket) => set(({ userInfo }) => ({ userInfo: { ...userInfo, ticket } })),

      setUserInfo(userInfo) {
        set({ userInfo });
        introduceUser(userInfo);
      },

      async updateUserInfo() {
        const owner = getOwner(get().userInfo);
        const fresh = await fetchUserInfo();
        const held = get().userInfo;
        // The answer may belong to somebody who signed out meanwhile.
        if (!fresh || getOwner(held) !== owner) return held;
        const userInfo = mergeUserInfo(held, fresh);
        get().setUserInfo(userInfo);
        return userInfo;
      },

      logoutFunc(callback) {
        const { userInfo } = get();
        if (!wasSignedIn(userInfo)) {
          showToast('退出登录失败');
          return;
        }
        try {
          forgetUser(userInfo);
          logout(
            () => {},
            () => {},
          );
        } catch (error) {
          console.warn('The user center did not sign out', error);
        }
        set({ userInfo: { ...userInfoInit } });
        callback?.();
      },

      onAccountDeleted: null,
      pushLogoutForSingle(onAccountDeleted) {
        set({ onAccountDeleted });
        router.push({ pathname: '/delete-account' });
      },
    }),
    {
      name: 'user-storage',
      storage: createJSONStorage(() => persistStorage),
      partialize: ({ userInfo }) => ({ userInfo }),
      merge: (persisted, current) => ({
        ...current,
        userInfo: toUserInfo(isRecord(persisted) ? persisted.userInfo : null),
      }),
    },
  ),
);
