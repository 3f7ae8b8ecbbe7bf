import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';

// The native half of a library cannot run here, but its sources declare what it offers. So a call that Android does not
// know fails here as it would there.

/** Functions that answer at once, or with a promise. */
export type Members = Record<string, 'now' | 'later'>;
export type NativeModule = { name: string; members: Members; classes: Record<string, Members> };

const EXPO_SOURCES = 'node_modules/{expo*,@expo/*}/android/src/main/**/*.kt';
const EXPO_PARTS = new RegExp(
  [
    /^(?<indent> *)Class(?:<\w+>)?\(\s*"?(?<className>\w+)/,
    /^(?<place> *)(?:Static)?(?<isLater>Async)?Function(?:<\w+>)?\("(?<member>\w+)"/,
    /@JS\s+(?<suspends>suspend )?fun (?<method>\w+)/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'gm',
);

function readName(code: string) {
  const [, name, constant] = /@ExpoModule\("(\w+)"\)|^ *Name\("?(\w+)"?\)/m.exec(code) ?? [];
  return name ?? (constant && (new RegExp(`val ${constant} = "(\\w+)"`).exec(code)?.[1] ?? constant));
}

function readExpoModule(code: string): NativeModule[] {
  const name = readName(code);
  if (!name) return [];
  const module: NativeModule = { name, members: {}, classes: {} };
  let open = { indent: Number.POSITIVE_INFINITY, members: module.members };
  for (const { groups = {} } of code.matchAll(EXPO_PARTS)) {
    const { indent, className, place, isLater, member, suspends, method } = groups;
    if (className) {
      open = { indent: indent?.length ?? 0, members: {} };
      module.classes[className] = open.members;
    } else if (method) module.members[method] = suspends ? 'later' : 'now';
    else if (member) {
      const owner = Number(place?.length) > open.indent ? open.members : module.members;
      owner[member] = isLater ? 'later' : 'now';
    }
  }
  return [module];
}

const REACT_SOURCES =
  'node_modules/{react-native/src/private,react-native-*/src,@sentry/react-native/src}/**/Native*.{js,ts}';
const FOR_IPHONES = /IOS\.js$/;
const REACT_NAME = /TurboModuleRegistry\.get(?:Enforcing)?<[^(]*>\(\s*['"](\w+)/;
const REACT_MEMBER = /^ {2}(?:readonly |\+)?(\w+)\??:? *\((?:[^;{]|\{[^}]*\})*?(?:=>|\):)\s*(\w+)/gm;

function readReactModule(code: string): NativeModule[] {
  const [, name] = REACT_NAME.exec(code) ?? [];
  const functions = code.slice(code.search(/interface Spec\b/)).matchAll(REACT_MEMBER);
  const members = [...functions].map(([, member, type]) => [member, type === 'Promise' ? 'later' : 'now']);
  return name ? [{ name, members: Object.fromEntries(members), classes: {} }] : [];
}

const readAll = (root: string, pattern: string) =>
  globSync(pattern, { cwd: root }).map((file) => ({ file, code: readFileSync(path.join(root, file), 'utf8') }));

export const readNativeModules = (root: string) => ({
  expo: readAll(root, EXPO_SOURCES).flatMap(({ code }) => readExpoModule(code)),
  react: readAll(root, REACT_SOURCES).flatMap(({ file, code }) =>
    FOR_IPHONES.test(file) ? [] : readReactModule(code),
  ),
});
