import { addTasksForAllPages } from '../service/tasks/sampleTasks';
import { button, expect, pressBack, test, waitForStart } from './fixtures';
import { pickVideos } from './pickVideos';
import { signIn } from './signIn';

/** Each test opens some of the pages, so that they run in parallel. */
const PARTS = 4;
for (const part of Array(PARTS).keys())
  test(`every page of the app opens without an error, part ${part + 1}`, async ({ page, service }) => {
    const { passid } = await signIn(page, service.url);
    addTasksForAllPages(service.database, passid);

    const errors: string[] = [];
    page.on('response', async (response) => {
      if (!response.url().includes('/api/')) return;
      const { code, message } = await response.json().catch(() => ({ code: response.status() }));
      if (code !== 200) errors.push(`${response.url()} ${message}`);
    });
    await page.goto('/demo1');
    const entries = page.getByTestId('pages').getByRole('button');
    await expect(entries.first()).toBeVisible();
    const leaveButton = page.getByRole('dialog').getByRole('button', { name: '返回', exact: true });
    const getCrashes = () => page.evaluate(() => window.phone.crashReports.filter(({ kind }) => kind === 'exception'));
    const getScreenText = () => page.locator('body').innerText();
    const developerPageText = await getScreenText();
    const names = (await entries.allInnerTexts()).filter((_name, index) => index % PARTS === part);
    expect(names).not.toEqual([]);
    for (const name of names) {
      await entries.getByText(name, { exact: true }).tap();
      await expect(page, name).not.toHaveURL('/demo1');
      await expect(async () => {
        const hasText = !['', developerPageText].includes((await getScreenText()).trim());
        expect(hasText || (await page.locator('iframe').count()) > 0, name).toBe(true);
      }).toPass();
      expect(await getCrashes(), name).toEqual([]);
      await expect(async () => {
        // Some pages show a dialog first.
        if (await leaveButton.isVisible()) await leaveButton.tap();
        else if (!page.url().endsWith('/demo1')) await page.goBack();
        await expect(entries.first(), name).toBeVisible({ timeout: 2000 });
      }).toPass();
    }
    expect(errors).toEqual([]);
  });

test('the user can sign in with a ticket', async ({ page, service }) => {
  const response = await fetch(`${service.url}/maker/user-center/one-tap-login`, { method: 'POST' });
  const { ticket } = await response.json();
  const nickname = service.database.data.users[0]?.nickname ?? '';
  await page.goto('/demo1');
  // Waits for the end of the app's start, which would replace the ticket.
  await expect.poll(() => service.requestsTo('/maker/upgrade/check').length).toBe(1);
  const field = page.getByRole('textbox', { name: 'Ticket 票据登录' });
  const submit = page.getByRole('button', { name: '票据登录', exact: true });
  await field.fill(` ${ticket} `);
  await submit.tap();
  await expect(page.getByText('已切换为该 ticket')).toBeVisible();
  await expect(page.getByText(`"nickname":"${nickname}"`)).toBeVisible();
  await expect(page.locator('body')).not.toContainText(ticket);

  await field.fill('unknown');
  service.respondNext('/api/user/info', { cut: true });
  await submit.tap();
  await expect(page.getByText('未能验证该 ticket，请稍后再试')).toBeVisible();
  await expect(page.getByText(`"nickname":"${nickname}"`)).toBeVisible();
  await submit.tap();
  await expect(page.getByText('ticket 无效，已退出登录')).toBeVisible();
  await expect(page.getByText(nickname)).toBeHidden();
});

test('the stress test of the album runs only while it is switched on', async ({ page, service }) => {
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
