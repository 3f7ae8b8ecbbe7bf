import { createMMKV, type MMKV } from 'react-native-mmkv';
import type { KeyValueStorage } from './keyValue.types';

export type { KeyValueStorage } from './keyValue.types';

let tellFull = () => {};

/** Hears it once when the device has no room left. */
export function onStorageFull(listener: () => void) {
  tellFull = () => {
    tellFull = () => {};
    listener();
  };
}

/** Opens the instance of that id, or the platform's default instance. */
export const openKeyValue = (id?: string) => toKeyValue(id === undefined ? createMMKV() : createMMKV({ id }));

export function toKeyValue(store: MMKV): KeyValueStorage {
  /** What the device had no room for. The app goes on with it until it is closed. */
  const unsaved = new Map<string, unknown>();
  const get =
    <Value>(getSaved: (key: string) => Value | undefined) =>
    (key: string) =>
      unsaved.has(key) ? (unsaved.get(key) as Value) : getSaved(key);

  return {
    set(key, value) {
      try {
        store.set(key, value);
        unsaved.delete(key);
      } catch (error) {
        console.warn(`Not kept on the device: ${key}`, error);
        unsaved.set(key, value);
        tellFull();
      }
    },
    getString: get((key) => store.getString(key)),
    getNumber: get((key) => store.getNumber(key)),
    getBoolean: get((key) => store.getBoolean(key)),
    delete(key) {
      unsaved.delete(key);
      store.remove(key);
    },
    clearAll() {
      unsaved.clear();
      store.clearAll();
    },
    addOnValueChangedListener: (listener) => store.addOnValueChangedListener(listener),
  };
}
