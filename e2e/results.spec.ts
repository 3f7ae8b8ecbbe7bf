import { copyFile, mkdir } from 'node:fs/promises';
import path from 'node:path';
import { TASK_TYPES } from '../packages/native-features/src/core/tools';
import { decryptPayload } from '../service/payloadCipher';
import { createTask } from '../service/tasks/createTask';
import { expect, test } from './phone';

const ID_PHOTO = 155;
const PICTURE = 198;

test('what comes back is what was given, or shows what was asked for', async ({ request, service }) => {
  const { ticket, passid } = await (await request.post('/maker/user-center/one-tap-login')).json();
  const upload = async (file: string) => {
    const place = path.join(service.memory.mediaDirectory, 'resources/upload');
    await mkdir(place, { recursive: true });
    await copyFile(`public/samples/${file}`, path.join(place, `own-${file}`));
    return `${service.url}/resources/upload/own-${file}`;
  };
  const [lane, cat, lake] = [await upload('lane.mp4'), await upload('nap.mp4'), await upload('lake.jpg')];
  const speak = (id: string) => ({ input_params: [{ field: 'digital_human', value: id }] });
  const photo = { file_input_parameters: [{ field: 'image_urls', value: [lake] }] };
  const sample = (file: string) => `${service.url}/samples/${file}`;

  const cases: [taskType: number, asked: Record<string, unknown>, made: string[]][] = [
    [TASK_TYPES.WATERMARK, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.BATCH_ORIGINAL, { video_urls: [cat, lane] }, [cat, lane]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [lane] }, [sample('tools/clean/lane.mp4')]],
    [TASK_TYPES.SUBTITLE_REMOVAL, { video_urls: [cat] }, [cat]],
    [TASK_TYPES.HIGH_MIX, { cloud_material_options: { task_id: 9002 } }, [sample('lane.mp4')]],
    [TASK_TYPES.VIDEO_GENERATE, { hot_video_replicate_options: speak('2') }, [sample('tools/presenters/aqing.mp4')]],
    [TASK_TYPES.TEXT_TO_VIDEO, { prompt: '一只小猫趴在窗台上看雨' }, [sample('nap.mp4')]],
    [TASK_TYPES.IMAGE_TO_VIDEO, { parameters: photo }, [sample('tools/photos/lake.mp4')]],
    [TASK_TYPES.AI_SHORT_DRAMA, { prompt: '掌印皇后在雨里拿回凤印' }, [sample('tools/dramas/empress.mp4')]],
    [ID_PHOTO, { parameters: photo }, [lake]],
    [PICTURE, { prompt: '湖上的小船' }, [sample('lake.jpg')]],
  ];
  for (const [task_type, asked, made] of cases) {
    const task = createTask({ passid, task_type, request: asked, submittedAt: 0 });
    service.memory.world.tasks.unshift(task);
    const answer = await request.get(`/api/task/detail?task_id=${task.task_id}`, { headers: { 'x-ticket': ticket } });
    const { video_list, image_list } = (
      decryptPayload((await answer.json()).data) as { task: Record<string, string[]> }
    ).task;
    expect(video_list ?? image_list, JSON.stringify([task_type, asked])).toEqual(made);
    for (const address of made) expect((await request.head(address)).status(), address).toBe(200);
  }
});
