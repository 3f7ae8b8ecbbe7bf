import type { Page } from '@playwright/test';
import { expect, pressBack, test, waitForStart } from './fixtures';

const WINDOW_HEIGHT = 844;
const sheet = (page: Page) => page.getByRole('dialog');
const open = (page: Page, name: string) => page.getByRole('button', { name }).tap();

async function expectHeight(page: Page, height: number) {
  const read = async () => WINDOW_HEIGHT - Math.round((await sheet(page).boundingBox())?.y ?? 0);
  await expect.poll(read).toBe(height);
}

/** Takes the sheet by its handle and rests before letting go. */
async function dragBy(page: Page, distance: number) {
  const top = (await sheet(page).boundingBox())?.y ?? 0;
  await page.mouse.move(195, top + 12);
  await page.mouse.down();
  await page.mouse.move(195, top + 12 + distance, { steps: 40 });
  await page.waitForTimeout(100);
  await page.mouse.move(196, top + 12 + distance);
  await page.mouse.up();
}

test.beforeEach(async ({ page }) => {
  await page.goto('/BottomSheetExamples');
  await waitForStart(page);
});

test('a sheet follows the finger from stop to stop and out of sight', async ({ page }) => {
  await open(page, '打开手势示例');
  await expectHeight(page, 500);
  await dragBy(page, 200);
  await expectHeight(page, 200);
  await dragBy(page, -200);
  await expectHeight(page, 500);
  await dragBy(page, 450);
  await expect(sheet(page)).toHaveCount(0);
});

test('the back key closes the sheet before it leaves the page', async ({ page }) => {
  await open(page, '打开动画示例');
  await expect(page.getByText('✨ 动画效果已启用')).toBeVisible();
  await pressBack(page);
  await expect(sheet(page)).toHaveCount(0);
  await expect(page).toHaveURL('/BottomSheetExamples');
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('a product pressed on the page is selected in the list, which scrolls to its end', async ({ page }) => {
  await page.getByRole('button', { name: '商品名称 #3' }).tap();
  await expect(sheet(page).getByText('时尚T恤')).toBeVisible();
  await page.getByTestId('sheet-backdrop').tap({ position: { x: 195, y: 40 } });
  await expect(sheet(page)).toHaveCount(0);

  await open(page, '打开FlatList示例');
  await expectHeight(page, 250);
  await expect(page.getByRole('radio', { checked: true })).toHaveText('商品名称 #3$3.00');
  await page.mouse.move(195, WINDOW_HEIGHT - 60);
  const last = page.getByRole('radio', { name: '商品名称 #50' });
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(last).toBeInViewport({ ratio: 1, timeout: 200 });
  }).toPass({ intervals: [50] });
  await last.tap();
  await expect(last).toBeChecked();
});
