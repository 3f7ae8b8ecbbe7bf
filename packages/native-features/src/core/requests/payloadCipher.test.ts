import type { LegacyNativeAes, NativeAes, NativeAesModules } from 'platform/src/nativeAes/nativeAes.types';
import { decryptPayload, encryptPayload } from '@/service/payloadCipher.ts';

const RECORD = { title: '雨后的街道🌧' };

/** Loads the cipher in a build with these native modules. */
function loadCipher(modules: NativeAesModules): typeof import('./payloadCipher') {
  jest.resetModules();
  jest.doMock('platform/src/nativeAes/nativeAes', () => ({ nativeAes: modules }));
  return require('./payloadCipher');
}

const createModule = () => ({
  encrypt: jest.fn(async (text: string) => encryptPayload(JSON.parse(text))),
  decrypt: jest.fn(async (text: string) => JSON.stringify(decryptPayload(text))),
});
const recode = (text: string, from: BufferEncoding, to: BufferEncoding) => Buffer.from(text, from).toString(to);
const createLegacyModule = () => {
  const { encrypt, decrypt } = createModule();
  return {
    encrypt: jest.fn(async (text: string) => recode(await encrypt(text), 'base64', 'hex')),
    decrypt: jest.fn(async (text: string) => decrypt(recode(text, 'hex', 'base64'))),
  };
};
const createModuleWithResult = (result: string): NativeAes => ({
  encrypt: async () => result,
  decrypt: async () => result,
});
const createFailingModule = (message: string): NativeAes => {
  const fail = () => Promise.reject(new Error(message));
  return { encrypt: fail, decrypt: fail };
};

/** Only its first result is correct. */
const createModuleWithOneResult = (): NativeAes => ({
  encrypt: jest.fn(async (_text: string) => '').mockImplementationOnce(createModule().encrypt),
  decrypt: async () => '',
});

const brokenLegacyModule: LegacyNativeAes = {
  encrypt: async () => 'no hexadecimal',
  decrypt: async () => 'null',
};

it.each<[string, NativeAesModules]>([
  ['no native module', {}],
  ['a native module', { current: createModule() }],
  ['a native module with wrong results', { current: createModuleWithResult('bm9uc2Vuc2U=') }],
  ['a native module that stops working', { current: createModuleWithOneResult() }],
  ['a native module that fails', { current: createFailingModule('out of memory') }],
  [
    'a broken module and a working legacy one',
    { current: createModuleWithResult('null'), legacy: createLegacyModule() },
  ],
  ['two broken modules', { current: createModuleWithResult(''), legacy: brokenLegacyModule }],
])('encrypts and decrypts with %s', async (_case, modules) => {
  const { encrypt, decrypt } = loadCipher(modules);
  expect(decryptPayload(await encrypt(RECORD))).toEqual(RECORD);
  expect(JSON.parse(await decrypt(encryptPayload(RECORD)))).toEqual(RECORD);
});

it('uses the legacy module only when the current one returns wrong results', async () => {
  const current = createModule();
  const legacy = createLegacyModule();
  await loadCipher({ current, legacy }).decrypt(encryptPayload(RECORD));
  expect(current.decrypt).toHaveBeenCalled();
  expect(legacy.decrypt).not.toHaveBeenCalled();

  await loadCipher({ current: createModuleWithResult('null'), legacy }).decrypt(encryptPayload(RECORD));
  expect(legacy.decrypt).toHaveBeenCalled();
});

it('stops using a module that is not linked into the build', async () => {
  const cipher = loadCipher({ current: createFailingModule("The package doesn't seem to be linked.") });
  expect(cipher.isNativeEncryptionAvailable()).toBe(true);
  await cipher.encrypt('text');
  expect(cipher.isNativeEncryptionAvailable()).toBe(false);
});

it('decrypts missing data to an empty text, and rejects invalid ciphertext', async () => {
  const { decrypt } = loadCipher({});
  expect(await decrypt('')).toBe('');
  expect(await decrypt({ list: [] })).toBe('');
  await expect(decrypt('c2VjcmV0')).rejects.toThrow();
});
