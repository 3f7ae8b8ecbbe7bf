import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

/** Directory of the importing module, and the import. */
const WRONG_IMPORTS = [
  ['packages/platform/src/files', "import { TOOLS } from 'native-features/src/core/tools';"],
  ['packages/native-features/src/core', "export * from '../account/userStore';"],
  ['packages/native-features/src/core/api', "const header = import('../../components/Header');"],
  ['packages/native-features/src/components', "type User = import('../account/userStore').User;"],
  ['packages/native-features/src/mine', "import type { Tab } from '@/shell/tabs/tabs';"],
  ['shell/tabs', "import '../../routes/_layout';"],
  ['routes', "import { signIn } from '../e2e/signIn';"],
  ['service/tasks', "import { formatTime } from '../../packages/native-features/src/core/texts/time.ts';"],
];

it('reports every wrong import', () => {
  const project = mkdtempSync(path.join(tmpdir(), 'layers-'));
  for (const name of ['biome.json', 'scripts']) cpSync(name, path.join(project, name), { recursive: true });
  for (const [directory = '', code = ''] of WRONG_IMPORTS) {
    mkdirSync(path.join(project, directory), { recursive: true });
    writeFileSync(path.join(project, directory, 'module.ts'), code);
  }
  const linter = path.resolve('node_modules/.bin/biome');
  const { stdout } = spawnSync(linter, ['lint', '--reporter=json'], { cwd: project, encoding: 'utf8' });
  rmSync(project, { recursive: true });

  const errors = JSON.parse(stdout).diagnostics.filter(({ category }: { category: string }) => category === 'plugin');
  const directories = errors.map(({ location }: { location: { path: string } }) => path.dirname(location.path));
  expect(directories.sort()).toEqual(WRONG_IMPORTS.map(([directory]) => directory).sort());
});
