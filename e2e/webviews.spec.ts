import type { Page } from '@playwright/test';
import { expect, pressBack, test, toForeignUrl, waitForStart } from './fixtures';
import { signIn, signInByOneTap } from './signIn';

const BRIDGE = '/h5/velk/bridge';

async function open(page: Page, url: string) {
  await page.goto(`/webview?uri=${encodeURIComponent(url)}`);
  await expect(inFront(page).locator('main').first()).toBeVisible();
  return inFront(page);
}

/** The visible web page. Those below stay loaded, but hidden. */
const inFront = (page: Page) => page.frameLocator('iframe:visible');

const openAbove = (page: Page, url: string) =>
  page.evaluate(
    (uri) => window.phone.openLink(`nemb://open?path=${encodeURIComponent(`/webview?uri=${encodeURIComponent(uri)}`)}`),
    url,
  );

test('only the maker’s web pages can read the user’s data', async ({ page, service }) => {
  const user = await signIn(page, service.url);
  for (const [origin, code] of [
    [service.url, 200],
    [toForeignUrl(service.url), 400],
  ] as const) {
    const web = await open(page, `${origin}${BRIDGE}`);
    await web.getByRole('button', { name: 'jsx_getUserInfo' }).click();
    await expect(web.getByText(`jsx_getUserInfo\n${code}`)).toBeVisible();
    await expect(web.getByText(new RegExp(`"passid": ?${user.passid}`))).toHaveCount(code === 200 ? 1 : 0);
    await web.getByRole('button', { name: 'jsx_getAppInfo' }).click();
    await expect(web.getByText('jsx_getAppInfo\n200')).toBeVisible();

    const storageAccess = web.locator('body').evaluate(() => window.parent.localStorage.length);
    await expect(storageAccess).rejects.toThrow('Blocked a frame');
  }
});

test('a web page below another can’t open or close pages', async ({ page, service }) => {
  await open(page, `${toForeignUrl(service.url)}${BRIDGE}`);
  const pageBelow = page.frameLocator('iframe').first();
  await openAbove(page, `${service.url}/h5/velk/wallet`);
  await expect(inFront(page).getByRole('button', { name: '明细' })).toBeVisible();
  for (const name of ['jsx_openLink', 'jsx_onNeedInterceptBack', 'jsx_closeWindow']) {
    await pageBelow.getByText(name, { exact: true }).dispatchEvent('click');
    await expect(pageBelow.locator('#answer')).toHaveText(`${name}\n400\n{}`);
  }
  await inFront(page).getByRole('button', { name: '明细' }).click();
  await expect(inFront(page).getByText('新人奖励')).toBeVisible();
  await pressBack(page);
  await expect(inFront(page).getByRole('button', { name: '提现' })).toBeVisible();
  await pressBack(page);
  await expect(inFront(page).locator('#answer')).toHaveText(/jsx_closeWindow/);
});

test('a web page receives the login that it has requested', async ({ page, service }) => {
  const foreignPage = await open(page, `${toForeignUrl(service.url)}${BRIDGE}`);
  const wallet = JSON.stringify({ url: `${service.url}/h5/velk/wallet` });
  await foreignPage.getByLabel('参数').fill(wallet);
  await foreignPage.getByRole('button', { name: 'jsx_startCommonWebActivity' }).click();

  await inFront(page).getByRole('button', { name: '去登录' }).click();
  await signInByOneTap(page);
  await expect(inFront(page).getByText(`${service.database.data.users[0]?.nickname}的余额`)).toBeVisible();

  await pressBack(page);
  await expect(inFront(page).locator('#answer')).toHaveText(/jsx_startCommonWebActivity/);
});

test('the back key returns to the previous step of a web page before it closes the page', async ({ page, service }) => {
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
  page.once('dialog', (dialog) => dialog.dismiss());
  await pressBack(page);
  await expect(chat.getByLabel('问题')).toHaveValue('怎么退款');

  await chat.getByRole('button', { name: '发送', exact: true }).click();
  await chat.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL('/');
});

test('a double press on 返回 or the back key closes one web page', async ({ page, service }) => {
  await page.goto('/video-duplicate');
  await waitForStart(page);
  await openAbove(page, `${service.url}/h5/velk/wallet`);
  const backButton = inFront(page).getByRole('button', { name: '返回' });
  const { x = 0, y = 0 } = (await backButton.boundingBox()) ?? {};
  for (let press = 0; press < 2; press += 1) {
    await page.touchscreen.tap(x + 10, y + 10);
    await page.waitForTimeout(120);
  }
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page).toHaveURL('/video-duplicate');

  await openAbove(page, `${service.url}/h5/velk/wallet`);
  await expect(backButton).toBeVisible();
  await page.evaluate(async () => {
    window.phone.pressBack();
    await new Promise((resolve) => setTimeout(resolve, 120));
    window.phone.pressBack();
  });
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page).toHaveURL('/video-duplicate');
});

test('a web page can’t intercept the back key after the user has left it', async ({ page, service }) => {
  await open(page, `${service.url}/h5/velk/wallet`);
  await openAbove(page, `${service.url}/h5/velk/callCenter`);
  await inFront(page).getByLabel('问题').fill('怎么退款');
  page.once('dialog', (dialog) => dialog.accept());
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

test('a foreign web page can intercept the back key only once', async ({ page, service }) => {
  const web = await open(page, `${toForeignUrl(service.url)}${BRIDGE}`);
  const interceptButton = web.getByRole('button', { name: 'jsx_onNeedInterceptBack' });
  await interceptButton.click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await pressBack(page);
  await expect(web.getByText('jsx_backHandle')).toBeVisible();
  await interceptButton.click();
  await expect(web.getByText('jsx_onNeedInterceptBack\n200')).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('a foreign web page can’t pass itself off as a page of the maker', async ({ page, service }) => {
  const web = await open(page, `${toForeignUrl(service.url)}${BRIDGE}`);
  // With status 204 the browser stays on the page. The URL looks like the customer service, so no new web view opens.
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

test('a web page can save images and videos to the album', async ({ page, service }) => {
  const web = await open(page, `${service.url}${BRIDGE}`);
  const response = web.locator('#answer');
  await page.evaluate(() => window.phone.clearAlbum());
  await page.evaluate(() => window.phone.setPermission('photos', 'denied'));
  await web.getByRole('button', { name: 'jsx_saveImageToAlbum' }).click();
  await expect(response).toContainText('permission_denied');
  await page.evaluate(() => window.phone.setPermission('photos', 'limited'));
  await web.getByRole('button', { name: 'jsx_saveImageToAlbum' }).click();
  await expect(response).toContainText('jsx_saveImageToAlbum\n200');
  await page.evaluate(() => window.phone.setPermission('photos', 'granted'));
  await web.getByRole('button', { name: 'jsx_saveImageToAlbum' }).click();
  await expect(response).toContainText('jsx_saveImageToAlbum\n200');

  const urls = ['/samples/morning.mp4', '/samples/missing.mp4'].map((path) => service.url + path);
  await web.getByLabel('参数').fill(JSON.stringify({ urls: [...urls, 'file:///etc/hosts'], type: 'image' }));
  await web.getByRole('button', { name: 'jsx_downloadFile' }).click();
  await expect(response).toContainText('"success": 1');
  await expect(response).toContainText('HTTP 404');
  await expect(response).toContainText('无效的URL格式');
  const album = await page.evaluate(() => window.phone.readAlbum());
  expect(album.map(({ mediaType }) => mediaType)).toEqual(['video', 'image', 'image']);
});

test('a web page receives the query of its URL unchanged', async ({ page, service }) => {
  const query = '?sign=a%2Bb%2525&back=https%3A%2F%2Fa.cn%2F%3Fc%3D1%26d';
  const web = await open(page, `${service.url}${BRIDGE}${query}`);
  expect(await web.locator('body').evaluate(() => location.search)).toBe(query);
});

test('a linked web page opens with its own title', async ({ page, service }) => {
  await page.goto(`/link?uri=${encodeURIComponent(`${service.url}/agreement/p_22/agree_872.html`)}`);
  await expect(page.getByRole('heading', { name: '青少年保护' })).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL('/');

  // The wallet also sends bridge messages, which contain no title.
  await page.goto(`/link?uri=${encodeURIComponent(`${service.url}/h5/velk/wallet`)}`);
  await expect(page.getByRole('heading', { name: '我的钱包' })).toBeVisible();

  await page.goto(`/link?uri=${encodeURIComponent('javascript:parent.localStorage.clear()')}`);
  await waitForStart(page);
  await expect(page.locator('iframe')).toHaveCount(0);
});
