import type { Page } from '@playwright/test';

/** Signs a creator in by one tap and lets the page start with what the app stores of them. */
export async function signIn(page: Page, serviceUrl: string, changes: Record<string, unknown> = {}) {
  const response = await fetch(`${serviceUrl}/maker/user-center/one-tap-login`, { method: 'POST' });
  const userInfo = { ...(await response.json()), ...changes };
  await page.addInitScript(
    (stored) => {
      // Later loads of the page find what the app has made of it since.
      if (localStorage.length === 0) Object.assign(localStorage, stored);
    },
    {
      'orvoApp\\user-storage': JSON.stringify({ state: { userInfo }, version: 0 }),
      'userCenter\\ticket': userInfo.ticket,
    },
  );
  return userInfo;
}

/** On the login page, which may still be on its way. */
export async function signInByOneTap(page: Page) {
  const login = page.getByRole('button', { name: '本机号码一键登录', exact: true });
  // The page before may have boxes of its own.
  await login.waitFor();
  await page.getByRole('checkbox').tap();
  await login.tap();
  await page.getByRole('button', { name: '跳过', exact: true }).tap();
}
