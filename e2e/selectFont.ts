import type { Page } from '@playwright/test';
import { button, expect, pressBack } from './fixtures';

/** Selects the first font, and expects its name on the page. */
export async function selectFont(page: Page, expectedName: string) {
  await page.getByRole('button', { name: '字体请选择字体' }).tap();
  await button(page, '使用').first().tap();
  await expect(page.getByText('已用')).toBeVisible();
  await pressBack(page);
  // The page ignores presses until the sheet has closed.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('button', { name: `字体${expectedName}` })).toBeVisible();
}
