/** Installs and builds what is missing, then runs the app and its local service at one address. */
import { buildSite, install, node, ROOT, start } from './tools.mjs';

install();
buildSite();
start(node(), ['service/main.ts'], { SITE: `${ROOT}/dist/web` });
