import { storage } from 'native-features/src/core/storage/keyValueStores';
import { persistStorage } from 'native-features/src/core/storage/persistStorage';
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';

const login = storage('login');
const coldStart = storage('coldStart', 'appThings');

/** "uid": the user whom the pages named last. "jgAlias": the number under which that one gets push messages. */
export const LoginStorageEvent = {
  setString: (key: 'uid' | 'jgAlias', value: string) => login.set(key, value),
  getString: (key: 'uid' | 'jgAlias') => login.getString(key) || null,
};

export const ColdStartStorageEvent = {
  setBoolean: (key: 'ColdStart', value: boolean) => coldStart.set(key, value),
  /** Null until something was stored. */
  getBoolean: (key: 'ColdStart') => coldStart.getBoolean(key) ?? null,
};

type BackToOldVersionStore = { backToOldVersion: boolean; setBackToOldVersion: (value: boolean) => void };

/** A choice that the pages make and read. To the app it means nothing. */
export const useBackToOldVersionStore = create<BackToOldVersionStore>()(
  persist(
    (set) => ({
      backToOldVersion: false,
      setBackToOldVersion: (backToOldVersion) => set({ backToOldVersion }),
    }),
    { name: 'back-to-old-version-storage', storage: createJSONStorage(() => persistStorage) },
  ),
);
