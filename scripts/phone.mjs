/**
 * Runs the tests in test/phone on the bundle that was built last.
 *
 *   node scripts/phone.mjs         runs all tests
 *   node scripts/phone.mjs pages   runs the test files whose name contains "pages"
 */
import { NODE, run } from './shared.mjs';

const [name = ''] = process.argv.slice(2);
const flags = ['--experimental-vm-modules', '--disable-warning=ExperimentalWarning'];
process.exit(run(NODE, [...flags, '--test', `test/phone/*${name}*.test.ts`]));
