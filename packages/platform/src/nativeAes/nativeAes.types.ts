/** AES-CBC with PKCS#7 padding done by the platform. Keys and vectors are texts, taken as their UTF-8 bytes. */
export type NativeAes = {
  encrypt: (text: string, key: string, iv: string, coding: 'base64') => Promise<string>;
  decrypt: (text: string, key: string, iv: string, coding: 'base64') => Promise<string>;
};

/** The module's older form, whose ciphertext is hexadecimal. */
export type OlderNativeAes = {
  encrypt: (text: string, key: string, iv: string) => Promise<string>;
  decrypt: (text: string, key: string, iv: string) => Promise<string>;
};

export type NativeAesForms = { current?: NativeAes; older?: OlderNativeAes };
