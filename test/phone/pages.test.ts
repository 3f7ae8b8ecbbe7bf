import assert from 'node:assert/strict';
import { globSync } from 'node:fs';
import path from 'node:path';
import { type TestContext, test } from 'node:test';
import { addWorksForAllPages } from '../../service/tasks/sampleWorks.ts';
import { openApp } from './openApp.ts';

type Phone = Awaited<ReturnType<typeof openApp>>['phone'];

const ROUTES = path.join(import.meta.dirname, '../../routes');
/** The developers' own pages, and one that leaves at once when it has no scenes. */
const CLOSED = /\/(demo1|modal|video-roll-logs|upload-comparison|pip-segments)$/;
const TABS = ['AI模板', '作品集', '我的'];
const LIST = '全部页面';
const FAULT = '页面出错了';

const open = (pages: TestContext, phone: Phone, name: string, press: () => unknown) =>
  pages.test(name, async () => {
    phone.errors.length = 0;
    const before = phone.readTexts();
    await press();
    await phone.wait(4000);
    assert.deepEqual([...phone.errors], []);
    const texts = phone.readTexts();
    assert.ok(!texts.includes(FAULT), FAULT);
    assert.notDeepEqual(texts, before, 'Nothing has opened');
  });

async function returnTo(phone: Phone, text: string) {
  phone.pressBack();
  await phone.wait(1500);
  // Some pages ask first.
  if (!phone.readTexts().includes(text)) await phone.press('返回');
  await phone.see(text);
}

test('every page opens with something to show', async (pages) => {
  // The developers' own page has something for each of the others.
  const { phone, service, passid } = await openApp({ stored: { orvo: { demo1PinnedInMine: true } } });
  addWorksForAllPages(service.memory, passid);

  await open(pages, phone, '首页', async () => {
    await phone.see('智能标题');
    const { loadMs, homeMs, views } = phone.measureStart();
    pages.diagnostic(`The bundle loads in ${loadMs} ms; after ${homeMs} ms the home is there, made of ${views} views`);
  });
  for (const name of [...TABS, '开发工具']) await open(pages, phone, name, () => phone.press(name));
  for (const name of phone.readButtons('pages')) {
    await open(pages, phone, name, () => phone.press(name));
    await returnTo(phone, LIST);
  }
});

test('every page opens by a link that names it, without a line', async (pages) => {
  const { phone } = await openApp();
  await phone.see('智能标题');
  phone.loseLine();
  const addresses = globSync('**/[a-z]*.tsx', { cwd: ROUTES })
    .map((file) => `/${file.replace('.tsx', '')}`)
    .filter((address) => !address.startsWith('/(tabs)/') && !CLOSED.test(address));
  for (const address of addresses) {
    await open(pages, phone, address, () => phone.openLink(`nemb://open?path=${address}`));
    await returnTo(phone, '智能标题');
  }
});
