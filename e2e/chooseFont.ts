import type { Page } from '@playwright/test';
import { button, expect, pressBack } from './fixtures';

/** Takes the first font, which the page's row then shows. */
export async function chooseFont(page: Page, shown: string) {
  await page.getByRole('button', { name: '字体请选择字体' }).tap();
  await button(page, '使用').first().tap();
  await expect(page.getByText('已用')).toBeVisible();
  await pressBack(page);
  // A closing sheet ignores the next press.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('button', { name: `字体${shown}` })).toBeVisible();
}
