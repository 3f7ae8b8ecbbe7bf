import { stat } from 'node:fs/promises';
import { expect, test } from './fixtures';

const SAMPLE = 'public/samples/blink.mp4';

test('the user can view and download the phone’s files on the album page', async ({ page }) => {
  await page.goto('/');
  await page.waitForFunction(() => window.phone);
  await page.evaluate(async () => {
    await window.phone.clearAlbum();
    await window.phone.putIntoAlbum([
      { name: '青瓷杯.jpg', copies: 30 },
      { name: '一眨眼.mp4', album: '作品' },
    ]);
  });

  await page.goto('/album.html');
  const tiles = page.getByRole('main').getByRole('button');
  const newest = tiles.first();
  await expect(newest).toHaveText(/一眨眼\.mp4\s*作品 · 0:01/);
  await expect(tiles).toHaveCount(31);
  // The thumbnail of a video is one of its frames.
  await expect(newest.locator('img')).toHaveJSProperty('naturalWidth', 360);

  await newest.click();
  await expect(page.locator('dialog video')).toHaveJSProperty('videoWidth', 360);
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('link', { name: '下载' }).click(),
  ]);
  expect(download.suggestedFilename()).toBe('一眨眼.mp4');
  expect((await stat(await download.path())).size).toBe((await stat(SAMPLE)).size);
});
