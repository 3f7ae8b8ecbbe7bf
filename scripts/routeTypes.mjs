/**
 * Turns the addresses in `routes/` into types: a wrong one does not compile, and the editor offers the right ones.
 * Runs after each install and before each type check; `npm run dev` does the same while it runs.
 */
import path from 'node:path';
import { bin, ROOT, run, whenChanged } from './tools.mjs';

// The app in `e2e/hostApp` mounts some of the pages at addresses of its own.
for (const [app, routes] of [
  ['', 'routes'],
  ['e2e/hostApp', 'e2e/hostApp/app'],
]) {
  whenChanged(`types-${path.basename(routes)}`, [routes], path.join(app, '.expo/types/router.d.ts'), () => {
    const env = { EXPO_NO_TELEMETRY: '1' };
    if (run(bin('expo'), ['customize', 'tsconfig.json'], env, path.join(ROOT, app)) !== 0) process.exit(1);
  });
}
