import type { Page } from '@playwright/test';
import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { button, expect, option, test } from './fixtures';
import { signIn } from './signIn';

/** Matches video files, but no pages with the URL of a video in their parameters. */
const VIDEO_FILE = /^[^?]*\.mp4/;
const RELOAD = '重新加载视频';

/** Makes the videos available, reloads the failed one, and expects it to play. */
async function expectReload(page: Page) {
  await expect(button(page, RELOAD)).toBeVisible();
  await page.unroute(VIDEO_FILE);
  await button(page, RELOAD).tap();
  await expect(button(page, RELOAD)).toBeHidden();
  const isPlaying = () =>
    page
      .locator('video')
      .last()
      .evaluate((video: HTMLVideoElement) => video.currentTime > 0);
  await expect.poll(isPlaying).toBe(true);
}

test.beforeEach(async ({ page, service }) => {
  await signIn(page, service.url);
  await page.route(VIDEO_FILE, (route) => route.abort());
});

test('the user can reload the video of an example', async ({ page }) => {
  await page.goto('/ai-shop?clipType=225');
  await option(page, '国风故事').first().tap();
  await page.getByRole('button', { name: '连衣裙' }).tap();
  await expectReload(page);
});

test('the user can reload the video of a result', async ({ page, service }) => {
  const videoUrl = `${service.url}/samples/nap.mp4`;
  await page.goto(`/videoResult?video_link=${encodeURIComponent(videoUrl)}`);
  await expectReload(page);
  // Like a URL that expires while the video is playing.
  await page.locator('video').dispatchEvent('error');
  await expectReload(page);

  await page.route(VIDEO_FILE, (route) => route.abort());
  const task = { task_id: 7, task_type: TASK_TYPES.BATCH_ORIGINAL, task_status: 3, video_list: [videoUrl] };
  service.respondNext('/api/task/detail', { data: { task } });
  await page.goto('/batchUploadResult?taskId=7');
  await button(page, '播放第1个视频').tap();
  await expectReload(page);
  await button(page, '关闭视频预览').tap({ position: { x: 360, y: 40 } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the user can reload an image with an expired URL', async ({ page, service }) => {
  const createDetailWithImage = (file: string) => ({
    data: {
      task: { task_id: '7', task_status: 3, work_collection_type: 2, image_list: [`${service.url}/samples/${file}`] },
    },
  });
  service.respondNext('/api/task/detail', createDetailWithImage('run-out.jpg'));
  await page.goto('/videoResult?task_id=7');
  service.respondNext('/api/task/detail', createDetailWithImage('lake.jpg'));
  await button(page, '重新加载图片').tap();
  await expect(page.getByAltText('图片1')).toHaveJSProperty('complete', true);
  await expect(button(page, '重新加载图片')).toHaveCount(0);
});

test('the user can reload a video with an expired URL', async ({ page, service }) => {
  const task = { task_id: '7', task_type: TASK_TYPES.REMAKE, task_status: 3, name: '午睡' };
  const createTaskWithVideo = (file: string) => ({ ...task, video_list: [`${service.url}/samples/${file}`] });
  service.respondNext('/api/task/list', { data: { list: [createTaskWithVideo('run-out.mp4')] } });
  await page.goto('/portfolio');
  await page.getByLabel(/^午睡/).tap();
  await expect(page).toHaveURL(`/videoResult?task_id=7&title=${encodeURIComponent('午睡')}`);
  service.respondNext('/api/task/detail', { data: { task: createTaskWithVideo('nap.mp4') } });
  await expectReload(page);

  service.respondNext('/api/task/detail', { status: 502 });
  await page.reload();
  service.respondNext('/api/task/detail', { data: { task: createTaskWithVideo('nap.mp4') } });
  await button(page, '重新加载').tap();
  await expect(page.locator('video')).toHaveJSProperty('paused', false);
});

test('a video pauses while another app is in front', async ({ page, service }) => {
  await page.unroute(VIDEO_FILE);
  await page.goto(`/videoResult?video_link=${encodeURIComponent(`${service.url}/samples/nap.mp4`)}`);
  for (const isActive of [true, false, true]) {
    await page.evaluate((active) => window.phone.setActive(active), isActive);
    await expect(page.locator('video')).toHaveJSProperty('paused', !isActive);
  }
});

test('a tap continues an example that the system has paused', async ({ page }) => {
  await page.unroute(VIDEO_FILE);
  await page.goto('/template-detail?templateId=218');
  const video = page.locator('video');
  await expect(video).toHaveJSProperty('paused', false);
  await video.evaluate((element: HTMLVideoElement) => element.pause());
  await button(page, '显示播放控制').tap();
  await expect(video).toHaveJSProperty('paused', false);
});
