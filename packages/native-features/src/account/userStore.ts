import { push } from 'platform/src/push/push';
import { statistics } from 'platform/src/statistics/statistics';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { getApiUserInfo } from '../core/api/userApi';
import { setHighMixUser } from '../core/crashReports';
import { logout, pushLogoutForSingle } from '../core/nativeUserCenter';
import { persistStorage } from '../core/persistStorage';
import { isRecord } from '../core/records';
import { showToast } from '../core/toast';

/** The values of `is_tourist`. */
export const TouristMode = { User: 0, Tourist: 1 } as const;

export type UserInfo = {
  /** Empty when signed out. */
  ticket: string;
  /** A real account has one above 0. */
  passid: number;
  uid: string;
  nickname: string;
  avatar: string;
  email?: string;
  phone?: string;
  username?: string;
  /** The user's own invitation code. */
  invite_code?: string;
  /** Set while the user may still name who invited them. */
  show_referral_code_fill?: boolean | number;
  is_tourist?: (typeof TouristMode)[keyof typeof TouristMode];
  is_first_login?: number;
  is_pop_rating?: number;
  /** Id of the web page request that opened the login page. */
  reqId?: string;
  [fromService: string]: unknown;
};

export const userInfoInit: UserInfo = { ticket: '', avatar: '', nickname: '', uid: '', passid: -1 };

type UserStore = {
  userInfo: UserInfo;
  getTicket: () => string;
  saveTicket: (ticket: string) => void;
  setUserInfo: (userInfo: UserInfo) => void;
  updateUserInfo: () => Promise<UserInfo>;
  logoutFunc: (callback?: () => void) => void;
  pushLogoutForSingle: (onDone: () => void) => void;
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

const forgetAlias = ({ passid }: UserInfo) => {
  if (passid > 0) push.deleteAlias(Date.now(), String(passid));
};

/** The service's fields over the held ones. A rating question once due stays due until it was asked. */
const mergeUserInfo = (held: UserInfo, fresh: Record<string, unknown>): UserInfo => ({
  ...held,
  ...fresh,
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
        const { ticket } = get().userInfo;
        const fresh = await fetchUserInfo();
        const held = get().userInfo;
        // The answer may belong to somebody who signed out meanwhile.
        if (!fresh || held.ticket !== ticket) return held;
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
          forgetAlias(userInfo);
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

      pushLogoutForSingle(onDone) {
        pushLogoutForSingle(
          () => {
            const { userInfo } = get();
            if (!wasSignedIn(userInfo)) return;
            forgetAlias(userInfo);
            set({ userInfo: { ...userInfoInit } });
            onDone();
          },
          () => {},
        );
      },
    }),
    {
      name: 'user-storage',
      storage: createJSONStorage(() => persistStorage),
      partialize: ({ userInfo }) => ({ userInfo }),
      merge: (persisted, current) => ({
        ...current,
        userInfo: {
          ...userInfoInit,
          ...(isRecord(persisted) && isRecord(persisted.userInfo) ? persisted.userInfo : {}),
        },
      }),
    },
  ),
);
