import { existsSync } from 'node:fs';
import { Readable } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import type { Database, Task } from '../database.ts';
import { createHttpError } from '../errors.ts';
import { openMediaStore } from '../mediaStore.ts';
import { renderVideo } from '../renderVideo.ts';
import { getSampleUrl } from '../samples.ts';
import { findRatio } from './matchingVideos.ts';
import { createSampleVideoResult, createVideoResult } from './mediaResults.ts';
import { findTaskVideo, type MediaContext } from './taskVideo.ts';

export function getVideoResult(call: MediaContext, task: Task) {
  const video = findTaskVideo(call, task);
  if (typeof video === 'string') return createSampleVideoResult(call, video);
  const [firstImage] = video.imageUrls;
  return {
    ...createVideoResult(call, [getSampleUrl(call, `films/${task.task_id}.mp4`)]),
    cover_list: [video.cover ?? firstImage],
  };
}

/** Renders the video of a task when it is first requested. */
export function serveRenderedVideos(app: FastifyInstance, database: Database) {
  const { data, mediaDirectory } = database;
  const { getPath, put } = openMediaStore(mediaDirectory);

  async function loadImage(url: string) {
    const { statusCode, rawPayload } = await app.inject(new URL(url).pathname);
    if (statusCode !== 200) throw createHttpError(404, '视频里的图片已不存在');
    return rawPayload;
  }

  app.get<{ Params: { id: string } }>('/samples/films/:id.mp4', async (request, reply) => {
    const task = data.tasks.find(({ task_id }) => task_id === request.params.id);
    const user = data.users.find(({ passid }) => passid === task?.passid) ?? null;
    const video = task && findTaskVideo({ database, request, user }, task);
    if (!task || typeof video !== 'object') throw createHttpError(404, '没有这个视频');
    const key = `resources/films/${task.task_id}.mp4`;
    if (!existsSync(getPath(key))) {
      const images = await Promise.all(video.imageUrls.map(loadImage));
      await put(
        key,
        Readable.from([
          await renderVideo({ images, overlay: video.createOverlay?.(), ratio: findRatio(task.request) }),
        ]),
      );
      data.uploads[key] = task.passid;
    }
    return reply.redirect(`/${key}`);
  });
}
