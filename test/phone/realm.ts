import { readFileSync } from 'node:fs';
import { stripTypeScriptTypes } from 'node:module';
import path from 'node:path';
import vm from 'node:vm';

/**
 * JavaScript with globals of its own. What was made outside is no `Error`, `Array` or `Uint8Array` in there, so whatever
 * hands values to the app has to run beside it.
 */
export function openRealm(globals: object) {
  const realm = vm.createContext(globals);
  const modules = new Map<string, vm.SourceTextModule>();

  function readModule(file: string) {
    const known = modules.get(file);
    if (known) return known;
    const code = stripTypeScriptTypes(readFileSync(file, 'utf8'));
    const module = new vm.SourceTextModule(code, { context: realm, identifier: file });
    modules.set(file, module);
    return module;
  }

  async function readNodeModule(name: string) {
    const values = await import(name);
    const module: vm.SyntheticModule = new vm.SyntheticModule(
      Object.keys(values),
      () => {
        for (const [key, value] of Object.entries(values)) module.setExport(key, value);
      },
      { context: realm },
    );
    return module;
  }

  return {
    /** Runs a module of ours, and all that it imports, inside. */
    async load(file: string): Promise<object> {
      const module = readModule(file);
      await module.link((name, { identifier }) =>
        name.startsWith('node:') ? readNodeModule(name) : readModule(path.resolve(path.dirname(identifier), name)),
      );
      await module.evaluate();
      return module.namespace;
    },
    run: (code: string, filename: string) => void vm.runInContext(code, realm, { filename }),
  };
}
