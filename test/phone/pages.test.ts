import assert from 'node:assert/strict';
import { globSync } from 'node:fs';
import path from 'node:path';
import { type TestContext, test } from 'node:test';
import { addTasksForAllPages } from '../../service/tasks/sampleTasks.ts';
import { openApp } from './openApp.ts';

type Phone = Awaited<ReturnType<typeof openApp>>['phone'];

const ROUTES = path.join(import.meta.dirname, '../../routes');
/** Pages for developers, and one that closes itself when it has no scenes. */
const SKIPPED_PAGES = /\/(demo1|modal|video-roll-logs|upload-comparison|pip-segments)$/;
const TABS = ['AI模板', '作品集', '我的'];
const PAGE_LIST_TITLE = '全部页面';
const ERROR_PAGE_TITLE = '页面出错了';

const testPage = (context: TestContext, phone: Phone, name: string, open: () => unknown) =>
  context.test(name, async () => {
    phone.errors.length = 0;
    const previousTexts = phone.readTexts();
    await open();
    await phone.wait(4000);
    assert.deepEqual([...phone.errors], []);
    const texts = phone.readTexts();
    assert.ok(!texts.includes(ERROR_PAGE_TITLE), ERROR_PAGE_TITLE);
    assert.notDeepEqual(texts, previousTexts, 'The page has not opened');
  });

async function goBackTo(phone: Phone, text: string) {
  phone.pressBack();
  await phone.wait(1500);
  // Some pages first ask for confirmation, or return to an earlier step.
  if (!phone.readTexts().includes(text)) await phone.press('返回');
  await phone.waitForText(text);
}

test('every page shows content', async (context) => {
  // The page of the developer tools opens all others with sample data.
  const { phone, service, passid } = await openApp({ keyValues: { orvo: { demo1PinnedInMine: true } } });
  addTasksForAllPages(service.database, passid);

  await testPage(context, phone, '首页', async () => {
    await phone.waitForText('智能标题');
    const { loadMs, homeMs, viewCount } = phone.measureStart();
    context.diagnostic(`The bundle loads in ${loadMs} ms. The home shows ${viewCount} views after ${homeMs} ms.`);
  });
  for (const name of [...TABS, '开发工具']) await testPage(context, phone, name, () => phone.press(name));
  for (const name of phone.readButtons('pages')) {
    await testPage(context, phone, name, () => phone.press(name));
    await goBackTo(phone, PAGE_LIST_TITLE);
  }
});

test('every page opens from a link while offline', async (context) => {
  const { phone } = await openApp();
  await phone.waitForText('智能标题');
  phone.goOffline();
  const paths = globSync('**/[a-z]*.tsx', { cwd: ROUTES })
    .map((file) => `/${file.replace('.tsx', '')}`)
    .filter((route) => !route.startsWith('/(tabs)/') && !SKIPPED_PAGES.test(route));
  for (const route of paths) {
    await testPage(context, phone, route, () => phone.openLink(`nemb://open?path=${route}`));
    await goBackTo(phone, '智能标题');
  }
});
