/** Runs the tests in test/phone whose file has that name, on the bundle that was built last: node scripts/phone.mjs pages */
import { node, run } from './tools.mjs';

const [name = ''] = process.argv.slice(2);
const flags = ['--experimental-vm-modules', '--disable-warning=ExperimentalWarning'];
process.exit(run(node(), [...flags, '--test', `test/phone/*${name}*.test.ts`]));
