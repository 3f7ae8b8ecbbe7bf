/**
 * Creates types from the files in `routes/`, so that an unknown path is a type error and the editor suggests paths.
 * Runs after each install and before each type check. `npm run dev` also keeps the types up to date.
 */
import path from 'node:path';
import { getBinPath, ROOT, run, runIfChanged } from './shared.mjs';

// The app in `e2e/hostApp` has its own paths.
for (const [app, routes] of [
  ['', 'routes'],
  ['e2e/hostApp', 'e2e/hostApp/app'],
]) {
  runIfChanged(`types-${path.basename(routes)}`, [routes], path.join(app, '.expo/types/router.d.ts'), () => {
    const env = { EXPO_NO_TELEMETRY: '1' };
    if (run(getBinPath('expo'), ['customize', 'tsconfig.json'], env, path.join(ROOT, app)) !== 0) process.exit(1);
  });
}
