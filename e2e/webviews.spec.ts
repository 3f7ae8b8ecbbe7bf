import type { Page } from '@playwright/test';
import { asForeign, expect, pressBack, test, waitForStart } from './fixtures';
import { signIn, signInByOneTap } from './signIn';

const BRIDGE = '/h5/velk/bridge';

async function open(page: Page, address: string) {
  await page.goto(`/webview?uri=${encodeURIComponent(address)}`);
  await expect(inFront(page).locator('main').first()).toBeVisible();
  return inFront(page);
}

/** Pages of screens further down are there, but hidden. */
const inFront = (page: Page) => page.frameLocator('iframe:visible');

const openAbove = (page: Page, address: string) =>
  page.evaluate(
    (uri) => window.phone.openLink(`nemb://open?path=${encodeURIComponent(`/webview?uri=${encodeURIComponent(uri)}`)}`),
    address,
  );

test('only the maker’s own pages learn who the user is, and none reaches into the app', async ({ page, service }) => {
  const user = await signIn(page, service.url);
  for (const [origin, code] of [
    [service.url, 200],
    [asForeign(service.url), 400],
  ] as const) {
    const web = await open(page, `${origin}${BRIDGE}`);
    await web.getByRole('button', { name: 'jsx_getUserInfo' }).click();
    await expect(web.getByText(`jsx_getUserInfo\n${code}`)).toBeVisible();
    await expect(web.getByText(user?.nickname ?? '')).toHaveCount(code === 200 ? 1 : 0);
    await web.getByRole('button', { name: 'jsx_getAppInfo' }).click();
    await expect(web.getByText('jsx_getAppInfo\n200')).toBeVisible();

    const reach = web.locator('body').evaluate(() => window.parent.localStorage.length);
    await expect(reach).rejects.toThrow('Blocked a frame');
  }
});

test('a page below the one in front still runs, but neither moves screens nor holds the back key', async ({
  page,
  service,
}) => {
  await open(page, `${asForeign(service.url)}${BRIDGE}`);
  const below = page.frameLocator('iframe').first();
  await openAbove(page, `${service.url}/h5/velk/wallet`);
  await expect(inFront(page).getByRole('button', { name: '明细' })).toBeVisible();
  for (const name of ['jsx_openLink', 'jsx_onNeedInterceptBack', 'jsx_closeWindow']) {
    await below.getByText(name, { exact: true }).dispatchEvent('click');
    await expect(below.locator('#answer')).toHaveText(`${name}\n400\n{}`);
  }
  await inFront(page).getByRole('button', { name: '明细' }).click();
  await expect(inFront(page).getByText('新人奖励')).toBeVisible();
  await pressBack(page);
  await expect(inFront(page).getByRole('button', { name: '提现' })).toBeVisible();
  await pressBack(page);
  await expect(inFront(page).locator('#answer')).toHaveText(/jsx_closeWindow/);
});

test('a login that a page asked for is told to it, but not to a foreign page below', async ({ page, service }) => {
  const foreign = await open(page, `${asForeign(service.url)}${BRIDGE}`);
  const wallet = JSON.stringify({ url: `${service.url}/h5/velk/wallet` });
  await foreign.getByLabel('参数').fill(wallet);
  await foreign.getByRole('button', { name: 'jsx_startCommonWebActivity' }).click();

  await inFront(page).getByRole('button', { name: '去登录' }).click();
  await signInByOneTap(page);
  await expect(inFront(page).getByText(`${service.memory.world.users[0]?.nickname}的余额`)).toBeVisible();

  await pressBack(page);
  await expect(inFront(page).locator('#answer')).toHaveText(/jsx_startCommonWebActivity/);
});

test('the back key goes through a page’s steps, closes one page at a time and asks a page that wants it', async ({
  page,
  service,
}) => {
  const chat = await open(page, `${service.url}/h5/velk/callCenter`);
  await openAbove(page, `${service.url}/h5/velk/wallet`);
  await inFront(page).getByRole('button', { name: '明细' }).click();
  await expect(inFront(page).getByText('新人奖励')).toBeVisible();
  await pressBack(page);
  await expect(inFront(page).getByRole('button', { name: '提现' })).toBeVisible();

  await page.evaluate(() => {
    window.phone.pressBack();
    window.phone.pressBack();
  });
  await expect(chat.getByLabel('问题')).toBeVisible();
  await chat.getByLabel('问题').fill('怎么退款');
  page.once('dialog', (question) => question.dismiss());
  await pressBack(page);
  await expect(chat.getByLabel('问题')).toHaveValue('怎么退款');

  await chat.getByRole('button', { name: '发送', exact: true }).click();
  await chat.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL('/');
});

test('a quick second press closes no second page', async ({ page, service }) => {
  await page.goto('/video-duplicate');
  await waitForStart(page);
  await openAbove(page, `${service.url}/h5/velk/wallet`);
  const back = inFront(page).getByRole('button', { name: '返回' });
  const { x = 0, y = 0 } = (await back.boundingBox()) ?? {};
  for (let press = 0; press < 2; press += 1) {
    await page.touchscreen.tap(x + 10, y + 10);
    await page.waitForTimeout(120);
  }
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page).toHaveURL('/video-duplicate');

  await openAbove(page, `${service.url}/h5/velk/wallet`);
  await expect(back).toBeVisible();
  await page.evaluate(async () => {
    window.phone.pressBack();
    await new Promise((resolve) => setTimeout(resolve, 120));
    window.phone.pressBack();
  });
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page).toHaveURL('/video-duplicate');
});

test('a page that wanted the back key does not keep it when it is left', async ({ page, service }) => {
  await open(page, `${service.url}/h5/velk/wallet`);
  await openAbove(page, `${service.url}/h5/velk/callCenter`);
  await inFront(page).getByLabel('问题').fill('怎么退款');
  page.once('dialog', (question) => question.accept());
  await pressBack(page);
  await expect(inFront(page).getByRole('button', { name: '提现' })).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');

  const web = await open(page, `${service.url}${BRIDGE}`);
  await web.getByRole('button', { name: 'jsx_onNeedInterceptBack' }).click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await web.locator('body').evaluate(() => location.assign('/h5/velk/wallet'));
  await expect(inFront(page).getByRole('button', { name: '提现' })).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('a foreign page is told of one back press, and the next one leaves it', async ({ page, service }) => {
  const web = await open(page, `${asForeign(service.url)}${BRIDGE}`);
  const holdBack = web.getByRole('button', { name: 'jsx_onNeedInterceptBack' });
  await holdBack.click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await pressBack(page);
  await expect(web.getByText('jsx_backHandle')).toBeVisible();
  await holdBack.click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('a foreign page on its way to one of the maker’s is still foreign', async ({ page, service }) => {
  const web = await open(page, `${asForeign(service.url)}${BRIDGE}`);
  // Nothing comes of this address, so that the page stays. It opens in the same web view, like the customer service.
  await page.route('**/nowhere*', (route) => route.fulfill({ status: 204 }));
  await web.locator('body').evaluate((_body, url) => {
    for (const report of ['load', 'load', 'back']) window.parent.postMessage({ webView: report, url }, '*');
  }, `${service.url}/nowhere?chat.service.invalid`);
  await web.getByRole('button', { name: 'jsx_onNeedInterceptBack' }).click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await pressBack(page);
  await expect(web.getByText('jsx_backHandle')).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('pages save pictures and videos into the album, and hear what went wrong', async ({ page, service }) => {
  const test = await open(page, `${service.url}${BRIDGE}`);
  const answer = test.locator('#answer');
  await page.evaluate(() => window.phone.clearAlbum());
  await page.evaluate(() => window.phone.setPermission('photos', 'denied'));
  await test.getByRole('button', { name: 'jsx_saveImageToAlbum' }).click();
  await expect(answer).toContainText('permission_denied');
  await page.evaluate(() => window.phone.setPermission('photos', 'granted'));
  await test.getByRole('button', { name: 'jsx_saveImageToAlbum' }).click();
  await expect(answer).toContainText('jsx_saveImageToAlbum\n200');

  const urls = ['/samples/morning.mp4', '/samples/missing.mp4'].map((path) => service.url + path);
  await test.getByLabel('参数').fill(JSON.stringify({ urls: [...urls, 'file:///etc/hosts'], type: 'image' }));
  await test.getByRole('button', { name: 'jsx_downloadFile' }).click();
  await expect(answer).toContainText('"success": 1');
  await expect(answer).toContainText('HTTP 404');
  await expect(answer).toContainText('无效的URL格式');
  const album = await page.evaluate(() => window.phone.readAlbum());
  expect(album.map(({ mediaType }) => mediaType)).toEqual(['video', 'image']);
});

test('a signed address reaches its page as it is', async ({ page, service }) => {
  const query = '?sign=a%2Bb%2525&back=https%3A%2F%2Fa.cn%2F%3Fc%3D1%26d';
  const web = await open(page, `${service.url}${BRIDGE}${query}`);
  expect(await web.locator('body').evaluate(() => location.search)).toBe(query);
});

test('an agreement shows under its own title, and a script is no address', async ({ page, service }) => {
  await page.goto(`/link?uri=${encodeURIComponent(`${service.url}/agreement/p_22/agree_872.html`)}`);
  await expect(page.getByRole('heading', { name: '青少年保护' })).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');

  // This one asks the app for things, which is no title.
  await page.goto(`/link?uri=${encodeURIComponent(`${service.url}/h5/velk/wallet`)}`);
  await expect(page.getByRole('heading', { name: '我的钱包' })).toBeVisible();

  await page.goto(`/link?uri=${encodeURIComponent('javascript:parent.localStorage.clear()')}`);
  await waitForStart(page);
  await expect(page.locator('iframe')).toHaveCount(0);
});
