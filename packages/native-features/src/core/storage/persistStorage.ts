import { openEncryptedKeyValue } from 'platform/src/keyValue/encryptedKeyValue';
import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';

// Holds the login ticket, so it lies encrypted on the device and stays out of the shared registry.
const store = openEncryptedKeyValue('orvoApp');
let earlierStore: KeyValueStorage | null = null;

/** Moves what an earlier version kept, in the clear, in the default instance. */
function takeFromEarlierStore(name: string) {
  earlierStore ??= openKeyValue();
  const text = earlierStore.getString(name);
  if (text === undefined) return null;
  store.set(name, text);
  earlierStore.delete(name);
  return text;
}

/** Where the app's persisted state stores keep themselves. */
export const persistStorage = {
  getItem: (name: string) => store.getString(name) ?? takeFromEarlierStore(name),
  setItem: (name: string, text: string) => store.set(name, text),
  removeItem: (name: string) => store.delete(name),
};
