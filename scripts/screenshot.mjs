/**
 * Saves a screenshot of a page as a signed-in user, or as a guest. Uses the app of `npm run dev` if it is running, else
 * builds the app.
 *
 *   npm run screenshot -- "/(tabs)/mine"
 *   npm run screenshot -- "/login" --guest --width 360 --out login.png --wait 500
 */
import { parseArgs } from 'node:util';
import { buildSite, findChromium, installDependencies, NODE, ROOT, run } from './shared.mjs';

const canRunTypeScript = Number(process.versions.node.split('.')[0]) >= 24;
if (!canRunTypeScript) {
  installDependencies();
  process.exit(run(NODE, ['scripts/screenshot.mjs', ...process.argv.slice(2)]));
}

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    guest: { type: 'boolean', default: false },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    out: { type: 'string', default: 'screenshot.png' },
    wait: { type: 'string', default: '800' },
  },
});
const route = positionals[0] ?? '/';

const APP = `http://127.0.0.1:${process.env.APP_PORT ?? '8081'}`;
const SERVICE = `http://127.0.0.1:${process.env.PORT ?? '8787'}`;
const isReachable = (url) =>
  fetch(url).then(
    () => true,
    () => false,
  );

async function findApp() {
  if ((await isReachable(APP)) && (await isReachable(`${SERVICE}/api/system/control`)))
    return { app: APP, service: SERVICE, close() {} };
  buildSite();
  const { startService } = await import('../service/startService.ts');
  const service = await startService({ site: `${ROOT}/dist/web` });
  return { app: service.url, service: service.url, close: () => service.close() };
}

const { chromium } = await import('@playwright/test');
const { signIn } = await import('../e2e/signIn.ts');
const { app, service, close } = await findApp();
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--disable-gpu', '--disable-background-networking'],
});
const page = await browser.newPage({
  viewport: { width: Number(values.width), height: Number(values.height) },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
});
page.on('console', (message) => {
  if (message.type() === 'error') console.log(`页面错误：${message.text()}`);
});
page.on('pageerror', (error) => console.log(`页面异常：${error.message}`));
if (!values.guest) await signIn(page, service);
await page.goto(app + route, { waitUntil: 'load' });
await page
  .locator('#splash')
  .waitFor({ state: 'detached', timeout: 30_000 })
  .catch(() => console.log('启动画面没有消失'));
await page.waitForTimeout(Number(values.wait));
await page.screenshot({ path: values.out });
console.log(`${route} → ${values.out}`);
await browser.close();
await close();
