import type { Page } from '@playwright/test';
import { finishTasks } from '../service/tasks/taskProgress';
import { expect, expectTask, pressBack, test, waitForStart } from './fixtures';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();
const countSaved = (page: Page) => page.evaluate(async () => (await window.phone.readAlbum()).length);

test('the user can create, save and delete a batch of videos', async ({ page, service }) => {
  await page.clock.install();
  await page.goto('/');
  await waitForStart(page);

  await test.step('pick two videos', async () => {
    await press(page, '批量原创');
    await page.getByText('导入本地视频').tap();
    await press(page, '同意');
    await page.getByRole('checkbox', { name: '打盹的猫' }).tap();
    await page.getByRole('checkbox', { name: '雨巷' }).tap();
    await page.getByText('确定(2)').tap();
  });

  await test.step('sign in', async () => {
    await press(page, '一键批量原创');
    await page.getByRole('checkbox', { name: '同意' }).tap();
    await press(page, '本机号码一键登录');
    await press(page, '跳过');
  });

  await test.step('upload the videos and wait for the task', async () => {
    await page.getByRole('button', { name: '一键批量原创' }).tap();
    await expectTask(page);
    finishTasks(service.database);
    await page.clock.runFor(5000);
  });

  await test.step('watch and save the result', async () => {
    await press(page, '播放第2个视频');
    await expect(page.locator('video')).toHaveJSProperty('paused', false);
    await pressBack(page);
    const before = await countSaved(page);
    await press(page, '全部保存到相册');
    await expect(page.getByText('保存成功')).toBeVisible();
    await expect.poll(() => countSaved(page)).toBe(before + 2);
    await pressBack(page);
  });

  await test.step('delete the task in the portfolio', async () => {
    // The tool has closed, so the home is in front.
    await press(page, '作品集');
    await page.getByLabel('批量原创，去下载').tap();
    await expect(page.getByRole('button', { name: '播放第2个视频' })).toBeVisible();
    await pressBack(page);
    await press(page, '管理');
    await page.getByRole('checkbox', { name: '全选' }).tap();
    await press(page, '批量删除(1)');
    await press(page, '确定');
    await expect(page.getByText('已成功删除1条记录')).toBeVisible();
    await expect(page.getByRole('button', { name: '去创作' })).toBeVisible();
  });
});
