import { Buffer } from 'node:buffer';
import { TextDecoder } from 'node:util';

// Globals that the phone's JavaScript engine adds to the language.
Object.assign(globalThis, {
  atob: (text: string) => Buffer.from(text, 'base64').toString('latin1'),
  btoa: (text: string) => Buffer.from(text, 'latin1').toString('base64'),
  TextDecoder,
  TextEncoder: class {
    encode = (text = '') => Uint8Array.from(Buffer.from(text));
  },
  HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}), enablePromiseRejectionTracker() {} },
});
for (const name of ['global', 'self', 'window']) Object.assign(globalThis, { [name]: globalThis });
