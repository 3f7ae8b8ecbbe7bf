import type { NativeAes, NativeAesForms, OlderNativeAes } from 'platform/src/nativeAes/nativeAes.types';
import { decryptPayload, encryptPayload } from '@/service/payloadCipher.ts';

const RECORD = { title: '雨后的街道🌧' };

/** The cipher as it starts in an app whose phone offers these native forms. */
function startWith(forms: NativeAesForms): typeof import('./payloadCipher') {
  jest.resetModules();
  jest.doMock('platform/src/nativeAes/nativeAes', () => ({ nativeAes: forms }));
  return require('./payloadCipher');
}

/** A module that does its work right, so that only the calls tell whether it was asked. */
const goodModule = () => ({
  encrypt: jest.fn(async (text: string) => encryptPayload(JSON.parse(text))),
  decrypt: jest.fn(async (text: string) => JSON.stringify(decryptPayload(text))),
});
const recode = (text: string, from: BufferEncoding, to: BufferEncoding) => Buffer.from(text, from).toString(to);
const goodOlderModule = () => {
  const { encrypt, decrypt } = goodModule();
  return {
    encrypt: jest.fn(async (text: string) => recode(await encrypt(text), 'base64', 'hex')),
    decrypt: jest.fn(async (text: string) => decrypt(recode(text, 'hex', 'base64'))),
  };
};
const moduleThatAnswers = (result: string): NativeAes => ({
  encrypt: async () => result,
  decrypt: async () => result,
});
const moduleThatFails = (message: string): NativeAes => {
  const fail = () => Promise.reject(new Error(message));
  return { encrypt: fail, decrypt: fail };
};

/** Wins the app's trust with its first answer and gives nothing afterwards. */
const moduleThatGivesUp = (): NativeAes => ({
  encrypt: jest.fn(async (_text: string) => '').mockImplementationOnce(goodModule().encrypt),
  decrypt: async () => '',
});

const olderModuleThatMumbles: OlderNativeAes = {
  encrypt: async () => 'no hexadecimal',
  decrypt: async () => 'null',
};

it.each<[string, NativeAesForms]>([
  ['none', {}],
  ['a good one', { current: goodModule() }],
  ['one that gives other results', { current: moduleThatAnswers('bm9uc2Vuc2U=') }],
  ['one that gives nothing after its first answer', { current: moduleThatGivesUp() }],
  ['one that fails', { current: moduleThatFails('out of memory') }],
  ['a bad one beside a good older one', { current: moduleThatAnswers('null'), older: goodOlderModule() }],
  ['two bad ones', { current: moduleThatAnswers(''), older: olderModuleThatMumbles }],
])('service and app read each other with this native module: %s', async (_case, forms) => {
  const { encrypt, decrypt } = startWith(forms);
  expect(decryptPayload(await encrypt(RECORD))).toEqual(RECORD);
  expect(JSON.parse(await decrypt(encryptPayload(RECORD)))).toEqual(RECORD);
});

it('prefers the native module, and the older form only when the current one gives other results', async () => {
  const current = goodModule();
  const older = goodOlderModule();
  await startWith({ current, older }).decrypt(encryptPayload(RECORD));
  expect(current.decrypt).toHaveBeenCalled();
  expect(older.decrypt).not.toHaveBeenCalled();

  await startWith({ current: moduleThatAnswers('null'), older }).decrypt(encryptPayload(RECORD));
  expect(older.decrypt).toHaveBeenCalled();
});

it('forgets a module that is not linked into the build', async () => {
  const cipher = startWith({ current: moduleThatFails("The package doesn't seem to be linked.") });
  expect(cipher.isNativeEncryptionAvailable()).toBe(true);
  await cipher.encrypt('text');
  expect(cipher.isNativeEncryptionAvailable()).toBe(false);
});

it('has nothing to decrypt in an empty answer and fails on what is no ciphertext', async () => {
  const { decrypt } = startWith({});
  expect(await decrypt('')).toBe('');
  expect(await decrypt({ list: [] })).toBe('');
  await expect(decrypt('c2VjcmV0')).rejects.toThrow();
});
