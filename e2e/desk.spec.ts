import { expect, test, waitForStart } from './phone';

test.describe('at a desk', () => {
  test.use({ viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false });

  test('a visitor finds the SMS code and the back key beside the phone', async ({ page, service }) => {
    await page.goto('/desk');
    const app = page.frameLocator('iframe');
    await waitForStart(app);

    service.memory.world.smsCodes['13912345678'] = '4821';
    await expect(page.getByRole('listitem')).toHaveText('139123456784821');

    await page.getByRole('button', { name: '返回键' }).click();
    await expect(app.getByText('再按一次退出应用')).toBeVisible();
    await page.getByRole('button', { name: '返回键' }).click();
    await expect(page.locator('iframe')).toBeHidden();
    await page.getByRole('button', { name: '回到前台' }).click();
    await expect(page.locator('iframe')).toBeVisible();
  });
});

test('on a phone the app fills the screen', async ({ page }) => {
  await page.goto('/desk');
  await expect(page).toHaveURL('/');
});
