/** The platform's AES-CBC with PKCS#7 padding. Key and IV are texts, used as their UTF-8 bytes. */
export type NativeAes = {
  encrypt: (text: string, key: string, iv: string, coding: 'base64') => Promise<string>;
  decrypt: (text: string, key: string, iv: string, coding: 'base64') => Promise<string>;
};

/** An older version of the module. Its ciphertext is hexadecimal. */
export type LegacyNativeAes = {
  encrypt: (text: string, key: string, iv: string) => Promise<string>;
  decrypt: (text: string, key: string, iv: string) => Promise<string>;
};

export type NativeAesModules = { current?: NativeAes; legacy?: LegacyNativeAes };
