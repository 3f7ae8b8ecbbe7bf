import type { MMKV } from 'react-native-mmkv';
import { host } from './host.ts';

const instances = new Map<string, Partial<MMKV>>();

function create(id: string): Partial<MMKV> {
  const values = new Map<string, unknown>(Object.entries(host.keyValues[id] ?? {}));
  const listeners = new Set<(key: string) => void>();
  const notify = (key: string) => {
    for (const listener of listeners) listener(key);
  };
  const remove = (key: string) => {
    const isRemoved = values.delete(key);
    if (isRemoved) notify(key);
    return isRemoved;
  };
  function get<Value>(key: string, type: string) {
    const value = values.get(key);
    return typeof value === type ? (value as Value) : undefined;
  }
  return {
    id,
    set(key, value) {
      values.set(key, value);
      notify(key);
    },
    getString: (key) => get<string>(key, 'string'),
    getNumber: (key) => get<number>(key, 'number'),
    getBoolean: (key) => get<boolean>(key, 'boolean'),
    contains: (key) => values.has(key),
    remove,
    getAllKeys: () => [...values.keys()],
    clearAll: () => [...values.keys()].forEach(remove),
    encrypt() {},
    trim() {},
    checkContentChanged() {},
    addOnValueChangedListener(listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
}

const library = {
  defaultMMKVInstanceId: 'mmkv.default',
  getBaseDirectory: () => host.dataDirectory,
  initializeMMKV() {},
  createMMKV({ id }: { id: string }) {
    const instance = instances.get(id) ?? create(id);
    instances.set(id, instance);
    return instance;
  },
};

Object.assign(globalThis, {
  NitroModulesProxy: { version: host.nitroVersion, createHybridObject: () => library },
});
