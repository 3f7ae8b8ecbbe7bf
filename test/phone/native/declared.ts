import type { Members } from '../nativeModules.ts';

/** What nobody plays takes the call and gives nothing. */
export function addDeclared(target: object, members: Members, getAnswer: (name: string) => unknown = () => null) {
  for (const [name, kind] of Object.entries(members)) {
    if (name in target) continue;
    const value = kind === 'later' ? async () => getAnswer(name) : () => getAnswer(name);
    Object.defineProperty(target, name, { value, writable: true, configurable: true });
  }
  return target;
}
