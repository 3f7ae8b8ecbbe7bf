import { copyFile, mkdir } from 'node:fs/promises';
import path from 'node:path';
import type { APIRequestContext } from '@playwright/test';
import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { decryptPayload } from '../service/payloadCipher';
import { removeSignatures } from '../service/signedUrls';
import type { Service } from '../service/startService';
import { createTask } from '../service/tasks/createTask';
import { expect, test } from './fixtures';

const ID_PHOTO = 155;
const TEXT_TO_IMAGE = 198;

/** Adds a file to the user's uploads, and returns its URL. */
async function upload({ url, database }: Service, file: string) {
  const directory = path.join(database.mediaDirectory, 'resources/upload');
  await mkdir(directory, { recursive: true });
  const name = `own-${path.basename(file)}`;
  await copyFile(file, path.join(directory, name));
  return `${url}/resources/upload/${name}`;
}

/** The returned function creates a finished task, and returns the URLs of its result. */
async function createResultLoader(request: APIRequestContext, { database }: Service) {
  const { ticket, passid } = await (await request.post('/maker/user-center/one-tap-login')).json();
  return async (task_type: number, taskRequest: Record<string, unknown>) => {
    const task = createTask({ passid, task_type, request: taskRequest, submittedAt: 0 });
    database.data.tasks.unshift(task);
    const response = await request.get(`/api/task/detail?task_id=${task.task_id}`, { headers: { 'x-ticket': ticket } });
    const { video_list, image_list } = (
      decryptPayload((await response.json()).data) as { task: Record<string, string[]> }
    ).task;
    return (video_list ?? image_list ?? []).map(removeSignatures);
  };
}

const createPhotoParameters = (...value: string[]) => ({ file_input_parameters: [{ field: 'image_urls', value }] });

test('the result of a task matches its request', async ({ request, service }) => {
  const [lane, cat, lake] = await Promise.all(
    ['lane.mp4', 'nap.mp4', 'lake.jpg'].map((file) => upload(service, `public/samples/${file}`)),
  );
  const loadResult = await createResultLoader(request, service);
  const selectPresenter = (id: string) => ({ input_params: [{ field: 'digital_human', value: id }] });
  const photo = createPhotoParameters(lake ?? '');
  const getSampleUrl = (file: string) => `${service.url}/samples/${file}`;

  const cases: [taskType: number, request: Record<string, unknown>, resultUrls: (string | undefined)[]][] = [
    [TASK_TYPES.WATERMARK, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.BATCH_ORIGINAL, { video_urls: [cat, lane] }, [cat, lane]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [lane] }, [getSampleUrl('tools/clean/lane.mp4')]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.HIGH_MIX, { cloud_material_options: { task_id: 9002 } }, [getSampleUrl('lane.mp4')]],
    [
      TASK_TYPES.VIDEO_GENERATE,
      { hot_video_replicate_options: selectPresenter('2') },
      [getSampleUrl('tools/presenters/aqing.mp4')],
    ],
    [TASK_TYPES.TEXT_TO_VIDEO, { prompt: '一只小猫趴在窗台上看雨' }, [getSampleUrl('nap.mp4')]],
    [TASK_TYPES.TEXT_TO_VIDEO, { prompt: '霓虹', video_ratio: '16:9' }, [getSampleUrl('lane.mp4')]],
    [TASK_TYPES.IMAGE_TO_VIDEO, { parameters: photo }, [getSampleUrl('tools/photos/lake.mp4')]],
    [TASK_TYPES.AI_SHORT_DRAMA, { prompt: '掌印皇后在雨里拿回凤印' }, [getSampleUrl('tools/dramas/empress.mp4')]],
    [ID_PHOTO, { parameters: photo }, [lake]],
    [TEXT_TO_IMAGE, { prompt: '湖上的小船' }, [getSampleUrl('lake.jpg')]],
  ];
  for (const [task_type, taskRequest, expected] of cases) {
    const urls = await loadResult(task_type, taskRequest);
    expect(urls, JSON.stringify([task_type, taskRequest])).toEqual(expected);
    for (const url of urls) expect((await request.head(url)).status(), url).toBe(200);
  }
});

test('the service creates videos from the user’s photos and texts', async ({ page, request, service }) => {
  const photoUrl = await upload(service, 'public/resources/home/work/summit.webp');
  const loadResult = await createResultLoader(request, service);
  const texts = JSON.stringify('林晚推开门。“你终于回来了。”顾沉说。“雨停了 & <3”\u2028');
  const novel_options = {
    bg_url: photoUrl,
    text_color: '#432F0E',
    sender_left_name: '顾沉',
    sender_right_name: '林晚',
  };
  const chapter = { text: texts, name: '', image_style: 2 };

  const cases: [taskType: number, request: Record<string, unknown>, size: [width: number, height: number]][] = [
    [TASK_TYPES.IMAGE_TO_VIDEO, { parameters: createPhotoParameters(photoUrl), aspect_ratio: '16:9' }, [640, 360]],
    [TASK_TYPES.SHOP_TEMPLATE, { parameters: createPhotoParameters(photoUrl), prompt: '口红试色合集' }, [360, 640]],
    [TASK_TYPES.ROLLING_TEXT, { tweet_novel_options: { texts, novel_options } }, [360, 640]],
    [TASK_TYPES.CHAT, { tweet_novel_options: { texts, novel_options } }, [360, 640]],
    [TASK_TYPES.NOVEL_COMIC, { novel_options: chapter, video_options: { ratio: '4:3' } }, [480, 360]],
  ];
  await page.goto(`${service.url}/samples/index.json`);
  for (const [task_type, taskRequest, size] of cases) {
    const [videoUrl = ''] = await loadResult(task_type, taskRequest);
    const videoSize = page.evaluate(async (url) => {
      const video = Object.assign(document.createElement('video'), { src: url });
      await new Promise((resolve, reject) => Object.assign(video, { oncanplaythrough: resolve, onerror: reject }));
      return [video.videoWidth, video.videoHeight];
    }, videoUrl);
    expect(await videoSize, videoUrl).toEqual(size);
  }
});
