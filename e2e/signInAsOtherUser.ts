import type { Page } from '@playwright/test';
import type { Service } from '../service/startService';
import { expect } from './fixtures';

/** Signs in on the open login page. The phone number has no account yet, so the service creates one. */
export async function signInAsOtherUser(page: Page, { memory }: Service) {
  const phone = '13912345678';
  await page.getByText('其他手机号登录').click();
  await page.getByLabel('手机号').fill(phone);
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: '获取验证码' }).click();
  await expect(page.getByText(`验证码已发送至 ${phone}`)).toBeVisible();
  await page.getByLabel('验证码').fill(memory.world.smsCodes[phone] ?? '');
  await page.getByRole('button', { name: '跳过' }).click();
}
