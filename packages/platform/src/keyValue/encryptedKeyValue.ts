import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { createMMKV } from 'react-native-mmkv';
import { toKeyValue } from './keyValue';

const KEY_BYTES = 16;

/** Some phones lose access to their secure store. That may cost the user a new login, but not the app. */
function tryStore<Result>(use: () => Result) {
  try {
    return use();
  } catch (error) {
    console.warn('The secure store did not answer', error);
    return null;
  }
}

/**
 * A key-value instance that lies encrypted on the device, its key in the phone's secure store.
 * An instance that an earlier version left in the clear is encrypted in place.
 */
export function openEncryptedKeyValue(id: string) {
  const keyName = `keyValue.${id}`;
  const knownKey = tryStore(() => SecureStore.getItem(keyName));
  if (knownKey) return toKeyValue(createMMKV({ id, encryptionKey: knownKey, encryptionType: 'AES-256' }));

  const key = Array.from(getRandomBytes(KEY_BYTES), (byte) => byte.toString(16).padStart(2, '0')).join('');
  const store = createMMKV({ id });
  tryStore(() => SecureStore.setItem(keyName, key));
  store.encrypt(key, 'AES-256');
  return toKeyValue(store);
}
