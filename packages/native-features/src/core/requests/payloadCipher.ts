import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { fromByteArray, toByteArray } from 'base64-js';
import { nativeAes } from 'platform/src/nativeAes/nativeAes';
import { settings } from 'platform/src/settings/settings';
import { toJsonText } from '../utils/records';

const NOT_LINKED = "doesn't seem to be linked";
const PROBE_TEXT = JSON.stringify({ probe: 1 });

const forms = { ...nativeAes };
let probe: Promise<boolean> | null = null;

/** The key and vector that the service uses for its answers. */
const encryptKv = () => settings.payloadCipher;

const ownCipher = () => cbc(utf8ToBytes(encryptKv().key), utf8ToBytes(encryptKv().iv));
const ownEncrypt = (text: string) => fromByteArray(ownCipher().encrypt(utf8ToBytes(text)));
const ownDecrypt = (text: string) =>
  new TextDecoder('utf-8', { fatal: true }).decode(ownCipher().decrypt(toByteArray(text)));

const base64ToHex = (text: string) => bytesToHex(toByteArray(text));
const hexToBase64 = (text: string) => fromByteArray(hexToBytes(text));

export const isNativeEncryptionAvailable = () => forms.current !== undefined;

const isUsable = (result: unknown): result is string =>
  typeof result === 'string' && result !== '' && result !== 'null';

/** Null: the module gave nothing that can be used. A module that is not linked is never asked again. */
async function askNative(call: () => Promise<string>, whenNotLinked: () => void) {
  try {
    const result: unknown = await call();
    return isUsable(result) ? result : null;
  } catch (error) {
    if (String(error).includes(NOT_LINKED)) whenNotLinked();
    return null;
  }
}

const dropCurrent = () => {
  forms.current = undefined;
};
const dropBoth = () => {
  forms.current = undefined;
  forms.older = undefined;
};

async function runProbe(encryptNatively: NonNullable<typeof forms.current>['encrypt']) {
  const { key, iv } = encryptKv();
  const result = await askNative(() => encryptNatively(PROBE_TEXT, key, iv, 'base64'), dropCurrent);
  return result === ownEncrypt(PROBE_TEXT);
}

type Work = 'encrypt' | 'decrypt';

/** The native module is trusted only after it gave the same result as the app's own cipher once. */
async function workNatively(work: Work, text: string) {
  const { current, older } = forms;
  if (!current) return null;
  probe ??= runProbe(current.encrypt);
  const isTrusted = await probe;
  const { key, iv } = encryptKv();

  if (isTrusted && forms.current) return askNative(() => current[work](text, key, iv, 'base64'), dropCurrent);
  if (!forms.current || !older) return null;
  // The older form speaks hexadecimal.
  const askOlder = {
    encrypt: async () => hexToBase64(await older.encrypt(text, key, iv)),
    decrypt: async () => older.decrypt(base64ToHex(text), key, iv),
  };
  return askNative(askOlder[work], dropBoth);
}

export async function encrypt(value: string | object): Promise<string> {
  const text = toJsonText(value);
  return (await workNatively('encrypt', text)) ?? ownEncrypt(text);
}

/** Fails when the text is no ciphertext of the service. */
export async function decrypt(text: unknown): Promise<string> {
  if (typeof text !== 'string' || text === '') return '';
  return (await workNatively('decrypt', text)) ?? ownDecrypt(text);
}
