import type { Page } from '@playwright/test';
import { expect, pressBack, test, waitForStart } from './fixtures';

const WINDOW_HEIGHT = 844;
const sheet = (page: Page) => page.getByRole('dialog');
const openSample = (page: Page, name: string) => page.getByRole('button', { name }).tap();

async function expectHeight(page: Page, height: number) {
  const getHeight = async () => WINDOW_HEIGHT - Math.round((await sheet(page).boundingBox())?.y ?? 0);
  await expect.poll(getHeight).toBe(height);
}

/** Drags the sheet by its handle. The pause before the release prevents a flick. */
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

test('the user can drag a sheet between its snap points', async ({ page }) => {
  await openSample(page, '打开手势示例');
  await expectHeight(page, 500);
  await dragBy(page, 200);
  await expectHeight(page, 200);
  await dragBy(page, -200);
  await expectHeight(page, 500);
  await dragBy(page, 450);
  await expect(sheet(page)).toHaveCount(0);
});

test('the back key closes the sheet before it leaves the page', async ({ page }) => {
  await openSample(page, '打开动画示例');
  await expect(page.getByText('✨ 动画效果已启用')).toBeVisible();
  await pressBack(page);
  await expect(sheet(page)).toHaveCount(0);
  await expect(page).toHaveURL('/BottomSheetExamples');
  await pressBack(page);
  await expect(page).toHaveURL('/');
});

test('the sheet shows the product that was selected on the page', async ({ page }) => {
  await page.getByRole('button', { name: '商品名称 #3' }).tap();
  await expect(sheet(page).getByText('时尚T恤')).toBeVisible();
  await page.getByTestId('sheet-backdrop').tap({ position: { x: 195, y: 40 } });
  await expect(sheet(page)).toHaveCount(0);

  await openSample(page, '打开FlatList示例');
  await expectHeight(page, 250);
  await expect(page.getByRole('radio', { checked: true })).toHaveText('商品名称 #3$3.00');
  await page.mouse.move(195, WINDOW_HEIGHT - 60);
  const lastProduct = page.getByRole('radio', { name: '商品名称 #50' });
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(lastProduct).toBeInViewport({ ratio: 1, timeout: 200 });
  }).toPass({ intervals: [50] });
  await lastProduct.tap();
  await expect(lastProduct).toBeChecked();
});
