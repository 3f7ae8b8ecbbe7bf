/**
 * Turns the addresses in `routes/` into types: a wrong one does not compile, and the editor offers the right ones.
 * Runs after each install and before each type check; `npm run dev` does the same while it runs.
 */
import { bin, run, whenChanged } from './tools.mjs';

whenChanged('route-types', ['routes'], '.expo/types/router.d.ts', () => {
  if (run(bin('expo'), ['customize', 'tsconfig.json'], { EXPO_NO_TELEMETRY: '1' }) !== 0) process.exit(1);
});
