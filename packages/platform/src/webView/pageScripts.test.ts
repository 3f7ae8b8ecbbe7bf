import { runInNewContext } from 'node:vm';
import { Platform } from 'react-native';
import { createMessageScript, restrictToHosts } from './pageScripts';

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

it.each([
  ['android', 'document'],
  ['ios', 'window'],
] as const)('on %s a message arrives only at the %s', (system, receiver) => {
  jest.replaceProperty(Platform, 'OS', system);
  const received: unknown[] = [];
  const page = { window: new EventTarget(), document: new EventTarget(), MessageEvent };
  for (const name of ['window', 'document'] as const)
    page[name].addEventListener('message', (event) => received.push(name, Reflect.get(event, 'data'), event.bubbles));
  runInNewContext(createMessageScript('{"id":1}'), page);
  expect(received).toEqual([receiver, '{"id":1}', false]);
});
