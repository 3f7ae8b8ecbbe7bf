import { readFileSync } from 'node:fs';
import { stripTypeScriptTypes } from 'node:module';
import path from 'node:path';
import vm from 'node:vm';

/**
 * Creates a JavaScript context with its own globals. Objects from outside are not instances of its `Error`, `Array` or
 * `Uint8Array`, so code that passes objects to the app must run in the same context.
 */
export function openRealm(globals: object) {
  const context = vm.createContext(globals);
  const modules = new Map<string, vm.SourceTextModule>();

  function getModule(file: string) {
    const existing = modules.get(file);
    if (existing) return existing;
    const code = stripTypeScriptTypes(readFileSync(file, 'utf8'));
    const module = new vm.SourceTextModule(code, { context, identifier: file });
    modules.set(file, module);
    return module;
  }

  async function importNodeModule(name: string) {
    const values = await import(name);
    const module: vm.SyntheticModule = new vm.SyntheticModule(
      Object.keys(values),
      () => {
        for (const [key, value] of Object.entries(values)) module.setExport(key, value);
      },
      { context },
    );
    return module;
  }

  return {
    /** Runs a TypeScript module of this directory with its imports. */
    async load(file: string): Promise<object> {
      const module = getModule(file);
      await module.link((name, { identifier }) =>
        name.startsWith('node:') ? importNodeModule(name) : getModule(path.resolve(path.dirname(identifier), name)),
      );
      await module.evaluate();
      return module.namespace;
    },
    run: (code: string, filename: string) => void vm.runInContext(code, context, { filename }),
  };
}
