import assert from 'node:assert/strict';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { finishTasks } from '../../service/tasks/taskProgress.ts';
import { openApp } from './openApp.ts';

const SUBMIT = '/api/task/submit';
const SAMPLE = path.join(import.meta.dirname, '../../public/samples/lane.mp4');

/** Large enough to be uploaded in several parts. */
function createLargeVideo() {
  const directory = mkdtempSync(path.join(tmpdir(), 'video-'));
  after(() => rmSync(directory, { recursive: true }));
  const file = path.join(directory, '长片.mp4');
  writeFileSync(file, Buffer.concat([readFileSync(SAMPLE), Buffer.alloc(6_000_000)]));
  return {
    file,
    filename: '长片.mp4',
    album: '相机',
    mediaType: 'video',
    width: 960,
    height: 540,
    seconds: 12,
  } as const;
}

test('智能标题 shows the result for the text that the user has typed', async () => {
  const { phone, service } = await openApp();
  await phone.press('智能标题');
  await phone.type('雨夜归人');
  await phone.press('一键生成智能标题');
  await phone.waitForText('任务ID');
  assert.equal(Object(service.requestsTo(SUBMIT)[0]?.body).title, '雨夜归人');
  finishTasks(service.database);
  await phone.waitForText('《雨夜归人》');
  assert.deepEqual([...phone.errors], []);
});

test('批量原创 saves a result for each selected video to the album', async () => {
  const largeVideo = createLargeVideo();
  const { phone, service } = await openApp({ album: [largeVideo] });
  await phone.press('批量原创');
  await phone.press('导入本地视频');
  await phone.press('同意');
  await phone.press('视频 长片.mp4');
  await phone.press('视频 雨巷.mp4');
  await phone.press('确定(2)');
  const previousCount = phone.readAlbum().length;
  await phone.press('一键批量原创');
  await phone.waitForText('任务ID');
  finishTasks(service.database);
  await phone.press('全部保存到相册');
  await phone.waitForText('保存成功');
  // The local service returns the uploaded videos unchanged.
  const results = phone
    .readAlbum()
    .slice(previousCount)
    .map(({ file }) => readFileSync(file));
  assert.ok([largeVideo.file, SAMPLE].every((file, index) => results[index]?.equals(readFileSync(file))));
  assert.deepEqual([...phone.errors], []);
});
