import { finishTasks } from '../service/tasks/taskRun';
import { button, expect, expectTask, pressAgain, pressBack, test, waitForStart } from './fixtures';
import { signIn, signInByOneTap } from './signIn';

for (const { address, path, item } of [
  { address: '/(voice)/list', path: '/api/hot_video_replicate/audio_recording/list', item: '添加声音' },
  { address: '/(digitalHuman)/list', path: '/api/digital_human/list', item: '小满' },
])
  test(`an expired login over ${address} can be closed, and comes back with a press only`, async ({
    page,
    service,
  }) => {
    const login = button(page, '本机号码一键登录');
    const prompt = page.getByText('登录后即可查看');
    async function lookElsewhere() {
      await page.evaluate(() => window.phone.openLink('nemb://open?path=/about-us'));
      await expect(page.getByText('关于我们')).toBeVisible();
      await pressBack(page);
    }
    await signIn(page, service.url);
    service.answerNext(path, { code: 401, message: '请先登录' });
    await page.goto(address);
    await expect(login).toBeVisible();
    await pressBack(page);
    await expect(prompt).toBeVisible();
    await lookElsewhere();
    await expect(prompt).toBeVisible();
    await expect(login).toHaveCount(0);
    await expect.poll(() => service.requestsTo(path)).toHaveLength(1);

    await button(page, '去登录').tap();
    await signInByOneTap(page);
    await expect(button(page, item)).toBeVisible();
    await expect(prompt).toHaveCount(0);
    await expect.poll(() => service.requestsTo(path)).toHaveLength(2);
  });

test('a page says once, in the service’s words, why it did not load', async ({ page, service }) => {
  await signIn(page, service.url);
  service.answerNext('/api/task/material/detail', { code: 500, message: '模板已下架' });
  await page.goto('/template-detail?templateId=217&templateTitle=同款');
  await expect(page.getByText('模板已下架')).toHaveCount(1);
  await page.goto('/(videoClip)/ai-dub?taskId=unknown');
  await expect(page.getByText('任务不存在')).toHaveCount(1);
});

test('a text that was opened as soon as it was made is never an empty one', async ({ page, service }) => {
  await signIn(page, service.url);
  await page.goto('/ai-title-pre?texts=归来');
  await waitForStart(page);
  await button(page, '一键生成智能标题').tap();
  await expectTask(page);
  const taskId = service.memory.world.tasks[0]?.task_id;
  await pressBack(page);
  finishTasks(service.memory);
  service.answerNext('/api/task/detail', { cut: true });
  await page.evaluate((id) => window.phone.openLink(`nemb://open?path=/ai-title?taskId=${id}`), taskId);
  await expect(page.getByText('网络错误，请稍后重试')).toBeVisible();
  await pressAgain(button(page, '重新加载'));
  await expect(button(page, '复制《归来》原来他一直都知道')).toBeVisible();
});
