import { runInNewContext } from 'node:vm';
import { onlyOn } from './pageScripts';

/** Puts a function of its own into the place of each that the language has. */
const BEND_LANGUAGE = `
for (const { prototype } of [Array, String, RegExp, Object, Function])
  for (const name of Object.getOwnPropertyNames(prototype))
    if (name !== 'constructor' && typeof Object.getOwnPropertyDescriptor(prototype, name).value === 'function')
      prototype[name] = () => told.push('bent') || true;`;

it.each([
  ['maker.test', ['secret']],
  ['evil.test', []],
])('a page of %s that listens everywhere hears %j', (hostname, expected) => {
  const told: string[] = [];
  const tell = (text: string) => {
    told[told.length] = text;
  };
  const script = onlyOn(['pages.test', 'Maker.test'], 'tell("secret")');
  runInNewContext(`${BEND_LANGUAGE}\n${script}`, { location: { hostname }, told, tell });
  expect(told).toEqual(expected);
});
