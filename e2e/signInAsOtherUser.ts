import type { Page } from '@playwright/test';
import type { Service } from '../service/startService';
import { signInBySms } from './signIn';

/** Signs in on the open login page. The phone number has no account yet, so the service creates one. */
export async function signInAsOtherUser(page: Page, service: Service) {
  await signInBySms(page, service, '13912345678');
  await page.getByRole('button', { name: '跳过' }).click();
}
