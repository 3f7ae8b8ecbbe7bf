import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { getApiUserInfo } from '../core/api/userApi';
import { router } from '../core/navigation/openPage';
import { forgetHighMixUser, setHighMixUser } from '../core/reports/crashReports';
import { persistStorage } from '../core/storage/persistStorage';
import { showToast } from '../core/toast';
import { isRecord, type PlainRecord } from '../core/utils/records';
import { flag, type Infer, id, number, oneOf, optional, read, record, text, withDefault } from '../core/utils/schema';
import { logout } from './nativeUserCenter';

/** The values of `is_tourist`. */
export const TouristMode = { User: 0, Tourist: 1 } as const;

const userRecord = record({
  /** Empty when signed out. */
  ticket: withDefault(text, ''),
  /** A real account has one above 0. */
  passid: withDefault(number, -1),
  uid: withDefault(id, ''),
  nickname: withDefault(text, ''),
  avatar: withDefault(text, ''),
  email: optional(text),
  phone: optional(text),
  username: optional(text),
  /** The user's own invitation code. */
  invite_code: optional(id),
  /** The user may still name who invited them. */
  show_referral_code_fill: optional(flag),
  is_tourist: optional(oneOf(TouristMode.User, TouristMode.Tourist)),
  is_first_login: optional(number),
  is_pop_rating: optional(number),
  /** Id of the web page request that opened the login page. */
  reqId: optional(text),
});
export type UserInfo = Infer<typeof userRecord> & { [fromService: string]: unknown };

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
