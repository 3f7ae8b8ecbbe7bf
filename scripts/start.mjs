/** Installs and builds what is missing, then serves the app and its local service from one URL. */
import { buildSite, installDependencies, NODE, ROOT, startProcess } from './shared.mjs';

installDependencies();
buildSite();
startProcess(NODE, ['service/main.ts'], { SITE: `${ROOT}/dist/web` });
