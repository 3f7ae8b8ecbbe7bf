import type { Page } from '@playwright/test';
import { doubleTap } from './delayedTaps';
import { expect, pressBack, test, waitForStart } from './fixtures';
import { signIn } from './signIn';

const HOME = '/api/system/aggregated/home';
const allTools = (page: Page) => page.getByRole('dialog', { name: '全部工具' });
const openAllTools = (page: Page) => page.getByRole('button', { name: '全部', exact: true }).tap();

/** Waits until the service's home has replaced the built-in one. */
async function openHome(page: Page, path = '/') {
  await page.goto(path);
  await expect(page.getByRole('heading', { name: '我的分类' })).toBeVisible();
}

const TOOLS = [
  { name: '批量原创', clip_type: 24 },
  { name: '还没做好的工具', clip_type: 25 },
  ...Array.from({ length: 10 }, (_, index) => ({ name: `模板${index}`, clip_type: 500 + index, return_type: 2 })),
];
const home = {
  banner: [],
  jg_area: [{ name: '全部', clip_type: -1 }],
  jg_area_inner: [{ name: '我的分类', list: TOOLS }],
  area_list: [{ name: '我的分类', tab_id: 2, list: TOOLS }],
};

test.beforeEach(({ service }) => service.respondNext(HOME, { data: home }));

for (const [problem, response] of [
  ['is down', { cut: true }],
  ['does not respond', { delayMs: 20_000 }],
] as const) {
  test(`the home opens with its saved content while the service ${problem}`, async ({ page, service }) => {
    await openHome(page);
    for (const path of [HOME, '/api/system/init']) service.respondNext(path, { ...response, times: 9 });
    await page.reload();
    await expect(page.getByRole('heading', { name: '我的分类' })).toBeVisible();
    await waitForStart(page);
  });
}

test('a card opens its tool, or a hint that the tool is not available yet', async ({ page, service }) => {
  await signIn(page, service.url);
  await openHome(page);
  await page.getByRole('button', { name: '还没做好的工具' }).tap();
  await expect(page.getByText('敬请期待')).toBeVisible();
  await page.getByRole('button', { name: '批量原创' }).tap();
  await expect(page).toHaveURL(/batchUploadCreate/);
});

test('a double tap on 全部 does not close its sheet again', async ({ page }) => {
  await openHome(page);
  await waitForStart(page);
  await doubleTap(page.getByRole('button', { name: '全部', exact: true }), page.getByTestId('sheet-backdrop'));
  // Long enough for the sheet to close.
  await page.waitForTimeout(1000);
  await expect(allTools(page)).toBeVisible();
});

test('the sheet of all tools is still open when the user returns from a tool', async ({ page, service }) => {
  await signIn(page, service.url);
  await openHome(page);
  await openAllTools(page);
  await allTools(page).getByRole('button', { name: '批量原创' }).tap();
  await expect(page).toHaveURL(/batchUploadCreate/);
  await expect(allTools(page)).toBeHidden();
  await pressBack(page);
  await expect(allTools(page)).toBeVisible();

  await pressBack(page);
  await expect(allTools(page)).toHaveCount(0);
  await expect(page.getByText('再按一次退出应用')).toHaveCount(0);
  await pressBack(page);
  await expect(page.getByText('再按一次退出应用')).toBeVisible();
});

test('the home on a category page opens its own sheet of all tools', async ({ page, service }) => {
  // The home tab below this page loads its content too.
  service.respondNext(HOME, { data: home });
  await openHome(page, '/category?tabId=12');
  await openAllTools(page);
  await expect(allTools(page)).toBeVisible();
  await pressBack(page);
  await expect(allTools(page)).toHaveCount(0);
  await expect(page).toHaveURL(/category/);
});

test('the home reports each card once, when the card becomes visible', async ({ page, service }) => {
  const getReportedTools = () =>
    page.evaluate(() =>
      window.phone.statistics.flatMap(({ actionID, type, column2 }) =>
        actionID === 'show' && type === 'list' ? column2 : [],
      ),
    );
  await openHome(page);
  // Reloads the page, as the first start also reports the cards of the built-in home.
  service.respondNext(HOME, { data: home });
  await page.reload();
  await expect.poll(getReportedTools).toEqual(['24', '25', '500', '501']);
  await page.getByRole('button', { name: '还没做好的工具' }).hover();
  for (const distance of [5000, -5000, 5000]) {
    await page.mouse.wheel(distance, 0);
    await expect(page.getByRole('button', { name: distance > 0 ? '模板9' : '批量原创' })).toBeInViewport();
  }
  await expect.poll(getReportedTools).toContain('509');
  const reported = await getReportedTools();
  expect(new Set(reported).size).toBe(reported.length);
});
