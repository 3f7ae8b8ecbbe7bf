import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { createTask } from '../service/tasks/createTask';
import { button, expect, expectVideo, test, waitForStart } from './fixtures';
import { signIn } from './signIn';

const INIT = '/api/system/init';
const HOME = '/api/system/aggregated/home';
const DOWN = { status: 503, times: 9 };

const INCOMPLETE_HOME = {
  banner: [null],
  jg_area: [null],
  jg_area_inner: [null, { name: '推剧', list: null }],
  area_list: [null, { name: '本周新工具', list: [null, { name: '云端混剪', clip_type: 10 }] }],
};

for (const tab_items of [[null], {}]) {
  test(`the home shows its built-in tabs when the service sends ${JSON.stringify(tab_items)} as tabs`, async ({
    page,
    service,
  }) => {
    const tab = page.getByRole('tab', { name: '推剧', exact: true });
    service.respondNext(INIT, { data: { homepage_version: 'TEST_A', tab_items } });
    await page.goto('/');
    await expect(tab).toBeVisible();
    // The next start uses the stored response.
    service.respondNext(INIT, DOWN);
    await page.reload();
    await waitForStart(page);
    await expect(tab).toBeVisible();
  });
}

test('the home shows the valid entries of an incomplete response', async ({ page, service }) => {
  service.respondNext(HOME, { data: INCOMPLETE_HOME });
  await page.goto('/');
  await expect(page.getByText('云端混剪')).toBeVisible();
  service.respondNext(HOME, DOWN);
  await page.reload();
  await waitForStart(page);
  await expect(page.getByText('云端混剪')).toBeVisible();
});

test('the home keeps its stored content after an empty response', async ({ page, service }) => {
  service.respondNext(HOME, { data: INCOMPLETE_HOME });
  await page.goto('/');
  await expect(page.getByText('云端混剪')).toBeVisible();
  const emptyHome = { data: { banner: [], jg_area: [], jg_area_inner: [], area_list: [null] } };
  for (const response of [emptyHome, DOWN]) {
    service.respondNext(HOME, response);
    await page.reload();
    await waitForStart(page);
    await expect(page.getByText('本周新工具')).toBeVisible();
  }
});

test('a form keeps its text while the user reloads the video models', async ({ page, service }) => {
  await signIn(page, service.url);
  service.respondNext('/api/task/video/model/config', { data: { video_model_config: [null, {}] } });
  await page.goto('/ai-shop?clipType=225');
  await expect(page.getByText('视频模型没有加载出来')).toBeVisible();
  const descriptionField = page.getByRole('textbox', { name: '创意描述' });
  await descriptionField.fill('雨后的街道');
  await button(page, '重新加载').tap();
  await expect(page.getByText('720p · 9:16')).toBeVisible();
  await expect(descriptionField).toHaveValue('雨后的街道');
});

test('the home opens although an earlier version has stored invalid data', async ({ page, service }) => {
  for (const path of [INIT, HOME]) service.respondNext(path, DOWN);
  await page.addInitScript((home) => {
    localStorage.setItem('guideVideo\\guideVideo', '{"homepage_version":"TEST_B","tab_items":[null]}');
    localStorage.setItem('homeV2\\data', home);
  }, JSON.stringify(INCOMPLETE_HOME));
  await page.goto('/');
  await waitForStart(page);
  await expect(page.getByText('云端混剪')).toBeVisible();
});

test('the page of a failed task opens although most fields are empty', async ({ page, service }) => {
  await signIn(page, service.url);
  const task = { task_id: 7, task_type: 193, task_status: 4, task_status_reason: '任务失败' };
  const nulls = { task_error: null, original_text: null, extra: null, video_list: null, cover_list: [null] };
  service.respondNext('/api/task/detail', { data: { task: { ...task, ...nulls }, step_list: [null] } });
  await page.goto('/task-progress?taskId=7');
  await expect(page.getByText('任务失败')).toBeVisible();
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByText('重试失败：缺少文案内容')).toBeVisible();
});

test('the result of a task opens although its video was missing at first', async ({ page, service }) => {
  const { passid } = await signIn(page, service.url);
  const task = createTask({ passid, task_type: TASK_TYPES.HIGH_MIX, submittedAt: 0, name: '夜雨' });
  service.database.data.tasks.push(task);
  const early = { task_id: task.task_id, task_type: task.task_type, task_status: 3, name: '夜雨' };
  service.respondNext('/api/task/list', { data: { list: [early] } });
  service.respondNext('/api/task/detail', { data: { task: early, step_list: [] } });
  await page.goto('/portfolio');
  await page.getByRole('button', { name: '夜雨' }).tap();
  await expect(page.getByText('结果没有加载出来')).toBeVisible();
  await button(page, '重新加载').tap();
  await expectVideo(page);
});
