import { copyFile, mkdir } from 'node:fs/promises';
import path from 'node:path';
import type { APIRequestContext } from '@playwright/test';
import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { decryptPayload } from '../service/payloadCipher';
import type { Service } from '../service/startService';
import { createTask } from '../service/tasks/createTask';
import { expect, test } from './fixtures';

const ID_PHOTO = 155;
const PICTURE = 198;

/** Puts a file where a creator's uploads lie. */
async function upload({ url, memory }: Service, file: string) {
  const place = path.join(memory.mediaDirectory, 'resources/upload');
  await mkdir(place, { recursive: true });
  const name = `own-${path.basename(file)}`;
  await copyFile(file, path.join(place, name));
  return `${url}/resources/upload/${name}`;
}

/** Tells what a finished task of that request shows. */
async function signUp(request: APIRequestContext, { memory }: Service) {
  const { ticket, passid } = await (await request.post('/maker/user-center/one-tap-login')).json();
  return async (task_type: number, asked: Record<string, unknown>) => {
    const task = createTask({ passid, task_type, request: asked, submittedAt: 0 });
    memory.world.tasks.unshift(task);
    const answer = await request.get(`/api/task/detail?task_id=${task.task_id}`, { headers: { 'x-ticket': ticket } });
    const { video_list, image_list } = (
      decryptPayload((await answer.json()).data) as { task: Record<string, string[]> }
    ).task;
    return video_list ?? image_list ?? [];
  };
}

const photosOf = (...value: string[]) => ({ file_input_parameters: [{ field: 'image_urls', value }] });

test('what comes back is what was given, or shows what was asked for', async ({ request, service }) => {
  const [lane, cat, lake] = await Promise.all(
    ['lane.mp4', 'nap.mp4', 'lake.jpg'].map((file) => upload(service, `public/samples/${file}`)),
  );
  const make = await signUp(request, service);
  const speak = (id: string) => ({ input_params: [{ field: 'digital_human', value: id }] });
  const photo = photosOf(lake ?? '');
  const sample = (file: string) => `${service.url}/samples/${file}`;

  const cases: [taskType: number, asked: Record<string, unknown>, made: (string | undefined)[]][] = [
    [TASK_TYPES.WATERMARK, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.BATCH_ORIGINAL, { video_urls: [cat, lane] }, [cat, lane]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [lane] }, [sample('tools/clean/lane.mp4')]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.HIGH_MIX, { cloud_material_options: { task_id: 9002 } }, [sample('lane.mp4')]],
    [TASK_TYPES.VIDEO_GENERATE, { hot_video_replicate_options: speak('2') }, [sample('tools/presenters/aqing.mp4')]],
    [TASK_TYPES.TEXT_TO_VIDEO, { prompt: '一只小猫趴在窗台上看雨' }, [sample('nap.mp4')]],
    [TASK_TYPES.TEXT_TO_VIDEO, { prompt: '霓虹', video_ratio: '16:9' }, [sample('lane.mp4')]],
    [TASK_TYPES.IMAGE_TO_VIDEO, { parameters: photo }, [sample('tools/photos/lake.mp4')]],
    [TASK_TYPES.AI_SHORT_DRAMA, { prompt: '掌印皇后在雨里拿回凤印' }, [sample('tools/dramas/empress.mp4')]],
    [ID_PHOTO, { parameters: photo }, [lake]],
    [PICTURE, { prompt: '湖上的小船' }, [sample('lake.jpg')]],
  ];
  for (const [task_type, asked, expected] of cases) {
    const made = await make(task_type, asked);
    expect(made, JSON.stringify([task_type, asked])).toEqual(expected);
    for (const address of made) expect((await request.head(address)).status(), address).toBe(200);
  }
});

test('photos and chapters of one’s own become films that show them', async ({ page, request, service }) => {
  const photo = await upload(service, 'public/resources/home/work/summit.webp');
  const make = await signUp(request, service);
  const texts = JSON.stringify('林晚推开门。“你终于回来了。”顾沉说。“雨停了 & <3”\u2028');
  const novel_options = { bg_url: photo, text_color: '#432F0E', sender_left_name: '顾沉', sender_right_name: '林晚' };
  const chapter = { text: texts, name: '', image_style: 2 };

  const cases: [taskType: number, asked: Record<string, unknown>, size: [width: number, height: number]][] = [
    [TASK_TYPES.IMAGE_TO_VIDEO, { parameters: photosOf(photo), aspect_ratio: '16:9' }, [640, 360]],
    [TASK_TYPES.SHOP_TEMPLATE, { parameters: photosOf(photo), prompt: '口红试色合集' }, [360, 640]],
    [TASK_TYPES.ROLLING_TEXT, { tweet_novel_options: { texts, novel_options } }, [360, 640]],
    [TASK_TYPES.CHAT, { tweet_novel_options: { texts, novel_options } }, [360, 640]],
    [TASK_TYPES.NOVEL_COMIC, { novel_options: chapter, video_options: { ratio: '4:3' } }, [480, 360]],
  ];
  await page.goto(`${service.url}/samples/index.json`);
  for (const [task_type, asked, size] of cases) {
    const [film = ''] = await make(task_type, asked);
    const shown = page.evaluate(async (address) => {
      const video = Object.assign(document.createElement('video'), { src: address });
      await new Promise((resolve, reject) => Object.assign(video, { oncanplaythrough: resolve, onerror: reject }));
      return [video.videoWidth, video.videoHeight];
    }, film);
    expect(await shown, film).toEqual(size);
  }
});
