import { createMMKV, type MMKV } from 'react-native-mmkv';
import type { KeyValueStorage } from './keyValue.types';

export type { KeyValueStorage } from './keyValue.types';

/** Opens the instance of that id, or the platform's default instance. */
export const openKeyValue = (id?: string) => toKeyValue(id === undefined ? createMMKV() : createMMKV({ id }));

export const toKeyValue = (store: MMKV): KeyValueStorage => ({
  set: (key, value) => store.set(key, value),
  getString: (key) => store.getString(key),
  getNumber: (key) => store.getNumber(key),
  getBoolean: (key) => store.getBoolean(key),
  delete: (key) => {
    store.remove(key);
  },
  clearAll: () => store.clearAll(),
  addOnValueChangedListener: (listener) => store.addOnValueChangedListener(listener),
});
