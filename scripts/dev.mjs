/** The app with hot reload beside the local service. */
import { bin, install, node, start } from './tools.mjs';

const SERVICE_PORT = process.env.PORT ?? '8787';
const APP_PORT = process.env.APP_PORT ?? '8081';

install();
start(node(), ['--watch', 'service/main.ts'], { PORT: SERVICE_PORT });
start(bin('expo'), ['start', '--web', '--port', APP_PORT], {
  // With CI set, Metro would not watch the files.
  CI: '',
  BROWSER: 'none',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_LOCAL_SERVICE: `http://127.0.0.1:${SERVICE_PORT}`,
});
console.log(`应用 http://127.0.0.1:${APP_PORT}，改动即时可见`);
