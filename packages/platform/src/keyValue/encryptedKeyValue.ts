import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV } from 'react-native-mmkv';
import { toKeyValue } from './keyValue';

const KEY_BYTES = 16;

/** Some phones lose access to their secure store. The user may then have to sign in again, but the app still works. */
function trySecureStore<Result>(access: () => Result) {
  try {
    return access();
  } catch (error) {
    console.warn('The secure store failed', error);
    return null;
  }
}

/**
 * Opens an encrypted key-value instance, whose key is in the phone's secure store. Encrypts an existing instance that an
 * earlier version of the app left unencrypted.
 */
export function openEncryptedKeyValue(id: string) {
  const keyName = `keyValue.${id}`;
  const savedKey = trySecureStore(() => SecureStore.getItem(keyName));
  if (savedKey) return toKeyValue(createMMKV({ id, encryptionKey: savedKey, encryptionType: 'AES-256' }));

  const key = Array.from(getRandomBytes(KEY_BYTES), (byte) => byte.toString(16).padStart(2, '0')).join('');
  const store = createMMKV({ id });
  trySecureStore(() => SecureStore.setItem(keyName, key));
  store.encrypt(key, 'AES-256');
  return toKeyValue(store);
}
