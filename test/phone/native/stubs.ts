import type { Members } from '../nativeModules.ts';

/** Adds the functions that `target` lacks. They return null or the result of `getResult`. */
export function addStubs(target: object, members: Members, getResult: (name: string) => unknown = () => null) {
  for (const [name, kind] of Object.entries(members)) {
    if (name in target) continue;
    const value = kind === 'async' ? async () => getResult(name) : () => getResult(name);
    Object.defineProperty(target, name, { value, writable: true, configurable: true });
  }
  return target;
}
