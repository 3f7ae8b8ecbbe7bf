import { openEncryptedKeyValue } from 'platform/src/keyValue/encryptedKeyValue';
import { type KeyValueStorage, openKeyValue } from 'platform/src/keyValue/keyValue';

// Contains the login ticket, so it is encrypted, and other modules can't open it with `storage`.
const store = openEncryptedKeyValue('orvoApp');
let oldStore: KeyValueStorage | null = null;

/** Earlier versions saved the data unencrypted in the default store. */
function migrateFromOldStore(name: string) {
  oldStore ??= openKeyValue();
  const text = oldStore.getString(name);
  if (text === undefined) return null;
  store.set(name, text);
  oldStore.delete(name);
  return text;
}

/** Encrypted storage for Zustand's `persist`. */
export const persistStorage = {
  getItem: (name: string) => store.getString(name) ?? migrateFromOldStore(name),
  setItem: (name: string, text: string) => store.set(name, text),
  removeItem: (name: string) => store.delete(name),
};
