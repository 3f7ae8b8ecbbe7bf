import { fromByteArray, toByteArray } from 'base64-js';
import type { NativeAes, NativeAesModules } from './nativeAes.types';

const ALGORITHM = 'AES-CBC';

const importKey = (key: string, use: 'encrypt' | 'decrypt') =>
  crypto.subtle.importKey('raw', new TextEncoder().encode(key), ALGORITHM, false, [use]);

const getAlgorithm = (iv: string) => ({ name: ALGORITHM, iv: new TextEncoder().encode(iv) });

const browserAes: NativeAes = {
  async encrypt(text, key, iv) {
    const imported = await importKey(key, 'encrypt');
    return fromByteArray(
      new Uint8Array(await crypto.subtle.encrypt(getAlgorithm(iv), imported, new TextEncoder().encode(text))),
    );
  },
  async decrypt(text, key, iv) {
    const plain = await crypto.subtle.decrypt(
      getAlgorithm(iv),
      await importKey(key, 'decrypt'),
      new Uint8Array(toByteArray(text)),
    );
    return new TextDecoder('utf-8', { fatal: true }).decode(plain);
  },
};

/** Browsers offer `crypto.subtle` only over HTTPS or on localhost. */
export const nativeAes: NativeAesModules = { current: globalThis.crypto?.subtle ? browserAes : undefined };
