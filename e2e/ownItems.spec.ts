import { finishTasks } from '../service/tasks/taskProgress';
import { button, expect, expectTask, pressBack, test, waitForStart } from './fixtures';
import { signIn, signInByOneTap } from './signIn';

for (const { path, endpoint, item } of [
  { path: '/(voice)/list', endpoint: '/api/hot_video_replicate/audio_recording/list', item: '添加声音' },
  { path: '/(digitalHuman)/list', endpoint: '/api/digital_human/list', item: '小满' },
])
  test(`${path} does not reopen a login page that the user has closed`, async ({ page, service }) => {
    const loginButton = button(page, '本机号码一键登录');
    const prompt = page.getByText('登录后即可查看');
    async function visitOtherPage() {
      await page.evaluate(() => window.phone.openLink('nemb://open?path=/about-us'));
      await expect(page.getByText('关于我们')).toBeVisible();
      await pressBack(page);
    }
    await signIn(page, service.url);
    service.respondNext(endpoint, { code: 401, message: '请先登录' });
    await page.goto(path);
    await expect(loginButton).toBeVisible();
    await pressBack(page);
    await expect(prompt).toBeVisible();
    await visitOtherPage();
    await expect(prompt).toBeVisible();
    await expect(loginButton).toHaveCount(0);
    await expect.poll(() => service.requestsTo(endpoint)).toHaveLength(1);

    await button(page, '去登录').tap();
    await signInByOneTap(page);
    await expect(button(page, item)).toBeVisible();
    await expect(prompt).toHaveCount(0);
    await expect.poll(() => service.requestsTo(endpoint)).toHaveLength(2);
  });

test('a page that fails to load shows the service’s message once', async ({ page, service }) => {
  await signIn(page, service.url);
  service.respondNext('/api/task/material/detail', { code: 500, message: '模板已下架' });
  await page.goto('/template-detail?templateId=217&templateTitle=同款');
  await expect(page.getByText('模板已下架')).toHaveCount(1);
  await page.goto('/(videoClip)/ai-dub?taskId=unknown');
  await expect(page.getByText('任务不存在')).toHaveCount(1);
});

test('the page of a finished text shows a network error instead of an empty result', async ({ page, service }) => {
  await signIn(page, service.url);
  await page.goto('/ai-title-pre?texts=归来');
  await waitForStart(page);
  await button(page, '一键生成智能标题').tap();
  await expectTask(page);
  const taskId = service.database.data.tasks[0]?.task_id;
  await pressBack(page);
  finishTasks(service.database);
  service.respondNext('/api/task/detail', { cut: true });
  await page.evaluate((id) => window.phone.openLink(`nemb://open?path=/ai-title?taskId=${id}`), taskId);
  await expect(page.getByText('网络错误，请稍后重试')).toBeVisible();
  await button(page, '重新加载').tap();
  await expect(button(page, '复制《归来》原来他一直都知道')).toBeVisible();
});
