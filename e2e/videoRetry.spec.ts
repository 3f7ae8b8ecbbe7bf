import type { Page } from '@playwright/test';
import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { button, expect, option, pressAgain, test } from './fixtures';
import { signIn } from './signIn';

// Not the page that is told of a film.
const FILM = /^[^?]*\.mp4/;
const RETRY = '重新加载视频';

/** The films of the page come, and the one that was asked for once more plays. */
async function expectRetry(page: Page) {
  await expect(button(page, RETRY)).toBeVisible();
  await page.unroute(FILM);
  await pressAgain(button(page, RETRY));
  await expect(button(page, RETRY)).toBeHidden();
  const isPlaying = () =>
    page
      .locator('video')
      .last()
      .evaluate((film: HTMLVideoElement) => film.currentTime > 0);
  await expect.poll(isPlaying).toBe(true);
}

test.beforeEach(async ({ page, service }) => {
  await signIn(page, service.url);
  await page.route(FILM, (route) => route.abort());
});

test('an example whose film does not load offers another try', async ({ page }) => {
  await page.goto('/ai-shop?clipType=225');
  await option(page, '国风故事').first().tap();
  await page.getByRole('button', { name: '连衣裙' }).tap();
  await expectRetry(page);
});

test('so does a result, and a film over the whole screen, which can be closed', async ({ page, service }) => {
  const film = `${service.url}/samples/nap.mp4`;
  await page.goto(`/videoResult?video_link=${encodeURIComponent(film)}`);
  await expectRetry(page);

  await page.route(FILM, (route) => route.abort());
  const task = { task_id: 7, task_type: TASK_TYPES.BATCH_ORIGINAL, task_status: 3, video_list: [film] };
  service.answerNext('/api/task/detail', { data: { task } });
  await page.goto('/batchUploadResult?taskId=7');
  await button(page, '播放第1个视频').tap();
  await expectRetry(page);
  await button(page, '关闭视频预览').tap({ position: { x: 360, y: 40 } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a picture whose address has run out shows from a fresh one', async ({ page, service }) => {
  const showFrom = (file: string) => ({
    data: {
      task: { task_id: '7', task_status: 3, work_collection_type: 2, image_list: [`${service.url}/samples/${file}`] },
    },
  });
  service.answerNext('/api/task/detail', showFrom('run-out.jpg'));
  await page.goto('/videoResult?task_id=7');
  service.answerNext('/api/task/detail', showFrom('lake.jpg'));
  await button(page, '重新加载图片').tap();
  await expect(page.getByAltText('图片1')).toHaveJSProperty('complete', true);
  await expect(button(page, '重新加载图片')).toHaveCount(0);
});

test('a film whose address has run out plays from a fresh one, and says when it can’t be asked for', async ({
  page,
  service,
}) => {
  const film = { task_id: '7', task_type: TASK_TYPES.REMAKE, task_status: 3, name: '午睡' };
  const playFrom = (file: string) => ({ ...film, video_list: [`${service.url}/samples/${file}`] });
  service.answerNext('/api/task/list', { data: { list: [playFrom('run-out.mp4')] } });
  await page.goto('/portfolio');
  await page.getByLabel(/^午睡/).tap();
  await expect(page).toHaveURL(`/videoResult?task_id=7&title=${encodeURIComponent('午睡')}`);
  service.answerNext('/api/task/detail', { data: { task: playFrom('nap.mp4') } });
  await expectRetry(page);

  service.answerNext('/api/task/detail', { status: 502 });
  await page.reload();
  service.answerNext('/api/task/detail', { data: { task: playFrom('nap.mp4') } });
  await button(page, '重新加载').tap();
  await expect(page.locator('video')).toHaveJSProperty('paused', false);
});

test('a film is silent while another app is in front', async ({ page, service }) => {
  await page.unroute(FILM);
  await page.goto(`/videoResult?video_link=${encodeURIComponent(`${service.url}/samples/nap.mp4`)}`);
  for (const isActive of [true, false, true]) {
    await page.evaluate((active) => window.phone.setActive(active), isActive);
    await expect(page.locator('video')).toHaveJSProperty('paused', !isActive);
  }
});
