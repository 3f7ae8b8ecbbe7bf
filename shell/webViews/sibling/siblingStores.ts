import { storage } from 'native-features/src/core/storage/keyValueStores';
import { persistStorage } from 'native-features/src/core/storage/persistStorage';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';

const login = storage('login');
const coldStart = storage('coldStart', 'appData');

/** `uid`: the last user id sent by a page. `jgAlias`: the last one registered for push messages, followed by the time. */
export const LoginStorageEvent = {
  setString: (key: 'uid' | 'jgAlias', value: string) => login.set(key, value),
  getString: (key: 'uid' | 'jgAlias') => login.getString(key) || null,
};

export const ColdStartStorageEvent = {
  setBoolean: (key: 'ColdStart', value: boolean) => coldStart.set(key, value),
  /** Null if nothing has been saved. */
  getBoolean: (key: 'ColdStart') => coldStart.getBoolean(key) ?? null,
};

type BackToOldVersionStore = { backToOldVersion: boolean; setBackToOldVersion: (value: boolean) => void };

/** A setting of the web pages. The app only stores it. */
export const useBackToOldVersionStore = create<BackToOldVersionStore>()(
  persist(
    (set) => ({
      backToOldVersion: false,
      setBackToOldVersion: (backToOldVersion) => set({ backToOldVersion }),
    }),
    { name: 'back-to-old-version-storage', storage: createJSONStorage(() => persistStorage) },
  ),
);
