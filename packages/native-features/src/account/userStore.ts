import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { getApiUserInfo } from '../core/api/userApi';
import { router } from '../core/navigation/openPage';
import { clearHighMixUser, setHighMixUser } from '../core/reports/crashReports';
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
  /** Above 0 for users with an account. */
  passid: withDefault(number, -1),
  uid: withDefault(id, ''),
  nickname: withDefault(text, ''),
  avatar: withDefault(text, ''),
  email: optional(text),
  phone: optional(text),
  username: optional(text),
  /** The user's own invitation code. */
  invite_code: optional(id),
  /** The user can still enter a friend's invitation code. */
  show_referral_code_fill: optional(flag),
  is_tourist: optional(oneOf(TouristMode.User, TouristMode.Tourist)),
  is_first_login: optional(number),
  is_pop_rating: optional(number),
  /** Id of the web page request that opened the login page. */
  reqId: optional(text),
});
export type UserInfo = Infer<typeof userRecord> & { [fromService: string]: unknown };

export const userInfoInit: UserInfo = { ticket: '', avatar: '', nickname: '', uid: '', passid: -1 };

/** Identifies the user, if possible by `passid`, as the ticket changes from time to time. */
export const getUserKey = ({ ticket, passid }: UserInfo) => (ticket && passid > 0 ? passid : ticket);

/** Reads a stored user or a response of the user center. Invalid data becomes a signed-out user. */
export const toUserInfo = (value: unknown): UserInfo => read(userRecord, value) ?? { ...userInfoInit };

type UserStore = {
  userInfo: UserInfo;
  getTicket: () => string;
  saveTicket: (ticket: string) => void;
  setUserInfo: (userInfo: UserInfo) => void;
  updateUserInfo: () => Promise<UserInfo>;
  logoutFunc: (callback?: () => void) => void;
  /** Opens the page that deletes the account. `onDone` is only called after the deletion. */
  pushLogoutForSingle: (onDone: () => void) => void;
  /** The `onDone` of `pushLogoutForSingle`, for the page that it opens. */
  onAccountDeleted: (() => void) | null;
};

const canSignOut = ({ passid, ticket }: UserInfo) => passid !== 0 || ticket !== '';

/** Tells statistics, crash reports and push messages who the user is. */
function identifyUser(user: UserInfo) {
  if (!(user.passid > 0)) return;
  const { passid, uid, nickname, phone, is_tourist } = user;
  statistics.setPassId(String(passid));
  push.setAlias(Date.now(), String(passid));
  setHighMixUser({ passid, uid, nickname, phone, is_tourist });
}

function clearUserIdentity({ passid }: UserInfo) {
  if (passid > 0) push.deleteAlias(Date.now(), String(passid));
  statistics.setPassId('');
  clearHighMixUser();
}

/** Overrides the current fields, except the ticket. A rating dialog that is still to be shown (`is_pop_rating`) remains. */
function mergeUserInfo(current: UserInfo, update: PlainRecord) {
  const passid = read(number, update.passid) ?? 0;
  return toUserInfo({
    ...current,
    ...Object.fromEntries(Object.entries(update).filter(([, value]) => value !== null)),
    ticket: current.ticket,
    // Without an id, the app would treat the user as another one and close the open forms.
    passid: passid > 0 ? passid : current.passid,
    is_pop_rating: Number(update.is_pop_rating) === 1 ? 1 : current.is_pop_rating,
  });
}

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
        identifyUser(userInfo);
      },

      async updateUserInfo() {
        const userKey = getUserKey(get().userInfo);
        const update = await fetchUserInfo();
        const current = get().userInfo;
        // The user may have signed out or changed during the request.
        if (!update || getUserKey(current) !== userKey) return current;
        const userInfo = mergeUserInfo(current, update);
        get().setUserInfo(userInfo);
        return userInfo;
      },

      logoutFunc(callback) {
        const { userInfo } = get();
        if (!canSignOut(userInfo)) {
          showToast('退出登录失败');
          return;
        }
        try {
          clearUserIdentity(userInfo);
          logout(
            () => {},
            () => {},
          );
        } catch (error) {
          console.warn('Signing out of the user center failed', error);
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
