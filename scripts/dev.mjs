/** Starts the app with hot reload, and the local service. */
import { getBinPath, installDependencies, NODE, startProcess } from './shared.mjs';

const SERVICE_PORT = process.env.PORT ?? '8787';
const APP_PORT = process.env.APP_PORT ?? '8081';

installDependencies();
startProcess(NODE, ['--watch', 'service/main.ts'], { PORT: SERVICE_PORT });
startProcess(getBinPath('expo'), ['start', '--web', '--port', APP_PORT], {
  // With CI set, Metro would not watch the files.
  CI: '',
  BROWSER: 'none',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_LOCAL_SERVICE: `http://127.0.0.1:${SERVICE_PORT}`,
});
console.log(`应用 http://127.0.0.1:${APP_PORT}，改动即时可见`);
