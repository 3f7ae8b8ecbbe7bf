import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';

// Reads which functions the native modules have on Android from their sources. A call to any other function fails, as it
// does on a phone.

/** Function name → whether it returns a promise. */
export type Members = Record<string, 'sync' | 'async'>;
export type NativeModule = { name: string; members: Members; classes: Record<string, Members> };

const EXPO_SOURCES = 'node_modules/{expo*,@expo/*}/android/src/main/**/*.kt';
const EXPO_DECLARATIONS = new RegExp(
  [
    /^(?<classIndent> *)Class(?:<\w+>)?\(\s*"?(?<className>\w+)/,
    /^(?<indent> *)(?:Static)?(?<async>Async)?Function(?:<\w+>)?\("(?<member>\w+)"/,
    /@JS\s+(?<suspend>suspend )?fun (?<method>\w+)/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'gm',
);

function readModuleName(code: string) {
  const [, name, constant] = /@ExpoModule\("(\w+)"\)|^ *Name\("?(\w+)"?\)/m.exec(code) ?? [];
  return name ?? (constant && (new RegExp(`val ${constant} = "(\\w+)"`).exec(code)?.[1] ?? constant));
}

function readExpoModule(code: string): NativeModule[] {
  const name = readModuleName(code);
  if (!name) return [];
  const module: NativeModule = { name, members: {}, classes: {} };
  let lastClass = { indent: Number.POSITIVE_INFINITY, members: module.members };
  for (const { groups = {} } of code.matchAll(EXPO_DECLARATIONS)) {
    const { classIndent, className, indent, async, member, suspend, method } = groups;
    if (className) {
      lastClass = { indent: classIndent?.length ?? 0, members: {} };
      module.classes[className] = lastClass.members;
    } else if (method) module.members[method] = suspend ? 'async' : 'sync';
    else if (member) {
      const members = Number(indent?.length) > lastClass.indent ? lastClass.members : module.members;
      members[member] = async ? 'async' : 'sync';
    }
  }
  return [module];
}

const REACT_SOURCES =
  'node_modules/{react-native/src/private,react-native-*/src,@sentry/react-native/src}/**/Native*.{js,ts}';
const IOS_ONLY = /IOS\.js$/;
const REACT_NAME = /TurboModuleRegistry\.get(?:Enforcing)?<[^(]*>\(\s*['"](\w+)/;
const REACT_MEMBER = /^ {2}(?:readonly |\+)?(\w+)\??:? *\((?:[^;{]|\{[^}]*\})*?(?:=>|\):)\s*(\w+)/gm;

function readReactModule(code: string): NativeModule[] {
  const [, name] = REACT_NAME.exec(code) ?? [];
  const functions = code.slice(code.search(/interface Spec\b/)).matchAll(REACT_MEMBER);
  const members = [...functions].map(([, member, type]) => [member, type === 'Promise' ? 'async' : 'sync']);
  return name ? [{ name, members: Object.fromEntries(members), classes: {} }] : [];
}

const readSources = (root: string, pattern: string) =>
  globSync(pattern, { cwd: root }).map((file) => ({ file, code: readFileSync(path.join(root, file), 'utf8') }));

export const readNativeModules = (root: string) => ({
  expo: readSources(root, EXPO_SOURCES).flatMap(({ code }) => readExpoModule(code)),
  react: readSources(root, REACT_SOURCES).flatMap(({ file, code }) =>
    IOS_ONLY.test(file) ? [] : readReactModule(code),
  ),
});
