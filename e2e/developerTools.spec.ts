import { addWorksForAllPages } from '../service/tasks/sampleWorks';
import { button, expect, pressAgain, pressBack, test, waitForStart } from './fixtures';
import { pickVideos } from './pickVideos';
import { signIn } from './signIn';

test('every page of the app opens, and the service knows what it asks for', async ({ page, service }) => {
  test.setTimeout(300_000);
  const { passid } = await signIn(page, service.url);
  addWorksForAllPages(service.memory, passid);

  const refusals: string[] = [];
  page.on('response', async (response) => {
    if (!response.url().includes('/api/')) return;
    const { code, message } = await response.json().catch(() => ({ code: response.status() }));
    if (code !== 200) refusals.push(`${response.url()} ${message}`);
  });
  await page.goto('/demo1');
  const entries = page.getByTestId('pages').getByRole('button');
  await expect(entries.first()).toBeVisible();
  const leave = page.getByRole('dialog').getByRole('button', { name: '返回', exact: true });
  const readCrashes = () => page.evaluate(() => window.phone.crashReports.filter(({ kind }) => kind === 'exception'));
  const readScreen = () => page.locator('body').innerText();
  const tools = await readScreen();
  for (const name of await entries.allInnerTexts()) {
    await entries.getByText(name, { exact: true }).tap();
    await expect(page, name).not.toHaveURL('/demo1');
    await expect(async () => {
      const hasText = !['', tools].includes((await readScreen()).trim());
      expect(hasText || (await page.locator('iframe').count()) > 0, name).toBe(true);
    }).toPass();
    expect(await readCrashes(), name).toEqual([]);
    await expect(async () => {
      // Some pages say or ask something first.
      if (await leave.isVisible()) await leave.tap();
      else if (!page.url().endsWith('/demo1')) await page.goBack();
      await expect(entries.first(), name).toBeVisible({ timeout: 2000 });
    }).toPass();
  }
  expect(refusals).toEqual([]);
});

test('a ticket signs its owner in and shows nowhere else, and a refused one says so', async ({ page, service }) => {
  const answer = await fetch(`${service.url}/maker/user-center/one-tap-login`, { method: 'POST' });
  const { ticket, nickname } = await answer.json();
  await page.goto('/demo1');
  // The start would renew the login.
  await expect.poll(() => service.requestsTo('/maker/upgrade/check').length).toBe(1);
  const field = page.getByRole('textbox', { name: 'Ticket 票据登录' });
  const submit = page.getByRole('button', { name: '票据登录', exact: true });
  await field.fill(` ${ticket} `);
  await submit.tap();
  await expect(page.getByText('已切换为该 ticket')).toBeVisible();
  await expect(page.getByText(`"nickname":"${nickname}"`)).toBeVisible();
  await expect(page.locator('body')).not.toContainText(ticket);

  await field.fill('unknown');
  service.answerNext('/api/user/info', { cut: true });
  await pressAgain(submit);
  await expect(page.getByText('未能验证该 ticket，请稍后再试')).toBeVisible();
  await expect(page.getByText(`"nickname":"${nickname}"`)).toBeVisible();
  await pressAgain(submit);
  await expect(page.getByText('ticket 无效，已退出登录')).toBeVisible();
  await expect(page.getByText(nickname)).toBeHidden();
});

test('the album is put under stress and watched only while that is switched on', async ({ page, service }) => {
  await signIn(page, service.url);
  await page.goto('/video-roll-logs');
  await waitForStart(page);
  async function useAlbum() {
    await page.evaluate(() => window.phone.openLink('nemb://open?path=/batchUploadCreate'));
    await pickVideos(page, ['雨巷']);
    await pressBack(page);
    await expect(page).toHaveURL('/video-roll-logs');
  }
  await useAlbum();
  await expect(page.getByText('暂无日志')).toBeVisible();
  await button(page, '开启').tap();
  await expect(page.getByText('已开启：进入相册弹窗后触发')).toBeVisible();
  await useAlbum();
  await expect(page.getByText('200次相册请求已完成')).toBeVisible();
});
