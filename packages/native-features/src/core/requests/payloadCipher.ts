import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { fromByteArray, toByteArray } from 'base64-js';
import { nativeAes } from 'platform/src/nativeAes/nativeAes';
import { settings } from 'platform/src/settings/settings';
import { toJsonText } from '../utils/records';

const NOT_LINKED = "doesn't seem to be linked";
const PROBE_TEXT = JSON.stringify({ probe: 1 });

const modules = { ...nativeAes };
let probe: Promise<boolean> | null = null;

/** The service's key and initialisation vector. */
const encryptKv = () => settings.payloadCipher;

const createJsCipher = () => cbc(utf8ToBytes(encryptKv().key), utf8ToBytes(encryptKv().iv));
const encryptInJs = (text: string) => fromByteArray(createJsCipher().encrypt(utf8ToBytes(text)));
const decryptInJs = (text: string) =>
  new TextDecoder('utf-8', { fatal: true }).decode(createJsCipher().decrypt(toByteArray(text)));

const base64ToHex = (text: string) => bytesToHex(toByteArray(text));
const hexToBase64 = (text: string) => fromByteArray(hexToBytes(text));

export const isNativeEncryptionAvailable = () => modules.current !== undefined;

const isUsable = (result: unknown): result is string =>
  typeof result === 'string' && result !== '' && result !== 'null';

/** Returns null if the module fails. `onNotLinked` is called if the build does not contain the module. */
async function callNative(call: () => Promise<string>, onNotLinked: () => void) {
  try {
    const result: unknown = await call();
    return isUsable(result) ? result : null;
  } catch (error) {
    if (String(error).includes(NOT_LINKED)) onNotLinked();
    return null;
  }
}

const removeCurrent = () => {
  modules.current = undefined;
};
const removeBoth = () => {
  modules.current = undefined;
  modules.legacy = undefined;
};

/** Whether the native module returns the same result as the JavaScript cipher. */
async function runProbe(encryptNatively: NonNullable<typeof modules.current>['encrypt']) {
  const { key, iv } = encryptKv();
  const result = await callNative(() => encryptNatively(PROBE_TEXT, key, iv, 'base64'), removeCurrent);
  return result === encryptInJs(PROBE_TEXT);
}

/** Returns null if no native module gives a usable result. */
async function runNatively(operation: 'encrypt' | 'decrypt', text: string) {
  const { current, legacy } = modules;
  if (!current) return null;
  probe ??= runProbe(current.encrypt);
  const isTrusted = await probe;
  const { key, iv } = encryptKv();

  if (isTrusted && modules.current) return callNative(() => current[operation](text, key, iv, 'base64'), removeCurrent);
  if (!modules.current || !legacy) return null;
  // The legacy module uses hexadecimal instead of Base64.
  const callLegacy = {
    encrypt: async () => hexToBase64(await legacy.encrypt(text, key, iv)),
    decrypt: async () => legacy.decrypt(base64ToHex(text), key, iv),
  };
  return callNative(callLegacy[operation], removeBoth);
}

export async function encrypt(value: string | object): Promise<string> {
  const text = toJsonText(value);
  return (await runNatively('encrypt', text)) ?? encryptInJs(text);
}

/** Rejects if the text can't be decrypted. */
export async function decrypt(text: unknown): Promise<string> {
  if (typeof text !== 'string' || text === '') return '';
  return (await runNatively('decrypt', text)) ?? decryptInJs(text);
}
