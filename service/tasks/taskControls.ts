import type { FastifyInstance } from 'fastify';
import type { Memory } from '../world.ts';
import { addSampleWorks } from './sampleWorks.ts';
import { isTaskOutcome } from './taskRun.ts';

/**
 * For the browser's address bar and the page around the phone:
 *   /desk/tasks?outcome=failure   decides how new tasks end: success, failure, refusal or question
 *   /desk/tasks?works=65          gives the user who signed in last as many finished works
 */
export function registerTaskControls(app: FastifyInstance, memory: Memory) {
  app.get<{ Querystring: { outcome?: string; works?: string } }>('/desk/tasks', async ({ query }, reply) => {
    const { world } = memory;
    const passid = Object.values(world.tickets).at(-1);
    if (query.works && !passid) return reply.code(409).send({ message: '请先在应用里登录' });
    if (isTaskOutcome(query.outcome)) world.taskOutcome = query.outcome;
    if (query.works && passid) addSampleWorks(memory, passid, Number(query.works));
    return { outcome: world.taskOutcome, works: world.tasks.filter((task) => task.passid === passid).length };
  });
}
