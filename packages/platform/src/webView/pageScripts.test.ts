import { runInNewContext } from 'node:vm';
import { restrictToHosts } from './pageScripts';

/** Replaces all built-in methods, as a page could do to read the script. */
const REPLACE_BUILT_INS = `
for (const { prototype } of [Array, String, RegExp, Object, Function])
  for (const name of Object.getOwnPropertyNames(prototype))
    if (name !== 'constructor' && typeof Object.getOwnPropertyDescriptor(prototype, name).value === 'function')
      prototype[name] = () => received.push('replaced') || true;`;

it.each([
  ['maker.test', ['secret']],
  ['evil.test', []],
])('a page of %s that has replaced all built-in methods receives %j', (hostname, expected) => {
  const received: string[] = [];
  const receive = (text: string) => {
    received[received.length] = text;
  };
  const script = restrictToHosts(['pages.test', 'Maker.test'], 'receive("secret")');
  runInNewContext(`${REPLACE_BUILT_INS}\n${script}`, { location: { hostname }, received, receive });
  expect(received).toEqual(expected);
});
