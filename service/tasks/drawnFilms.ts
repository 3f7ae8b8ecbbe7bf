import { existsSync } from 'node:fs';
import { Readable } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import { httpError } from '../failures.ts';
import { drawFilm } from '../filmDrawing.ts';
import { openMediaStore } from '../mediaStore.ts';
import { sample } from '../samples.ts';
import type { Memory, Task } from '../world.ts';
import { findRatio } from './fittingFilm.ts';
import { showFilm, showVideos } from './showWorks.ts';
import { findTaskFilm, type Viewer } from './taskFilm.ts';

export function showTaskFilm(call: Viewer, task: Task) {
  const film = findTaskFilm(call, task);
  if (typeof film === 'string') return showFilm(call, film);
  const [cover] = film.pictures;
  return {
    ...showVideos(call, [sample(call, `films/${task.task_id}.mp4`)]),
    cover_list: [film.cover ?? cover],
  };
}

/** Films that are no samples are drawn when somebody first wants to see them. */
export function serveDrawnFilms(app: FastifyInstance, memory: Memory) {
  const { world, mediaDirectory } = memory;
  const { fileOf, put } = openMediaStore(mediaDirectory);

  async function read(address: string) {
    const { statusCode, rawPayload } = await app.inject(new URL(address).pathname);
    if (statusCode !== 200) throw httpError(404, '视频里的图片已不存在');
    return rawPayload;
  }

  app.get<{ Params: { id: string } }>('/samples/films/:id.mp4', async (request, reply) => {
    const task = world.tasks.find(({ task_id }) => task_id === request.params.id);
    const user = world.users.find(({ passid }) => passid === task?.passid) ?? null;
    const film = task && findTaskFilm({ memory, request, user }, task);
    if (!task || typeof film !== 'object') throw httpError(404, '没有这个视频');
    const key = `resources/films/${task.task_id}.mp4`;
    if (!existsSync(fileOf(key))) {
      const pictures = await Promise.all(film.pictures.map(read));
      await put(
        key,
        Readable.from([await drawFilm({ pictures, words: film.words?.(), ratio: findRatio(task.request) })]),
      );
      world.uploads[key] = task.passid;
    }
    return reply.redirect(`/${key}`);
  });
}
