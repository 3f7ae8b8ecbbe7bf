import type { FastifyInstance } from 'fastify';
import { type createScript, readCount } from '../api.ts';
import type { Memory } from '../world.ts';
import { addSampleWorks } from './sampleWorks.ts';
import { isTaskOutcome } from './taskOutcome.ts';

const MAX_WORKS = 1000;

/** What can happen to a submission before there is a task. */
const TROUBLES = {
  refused: { code: 500, message: '创作人数过多，请稍后再试' },
  signedOut: { code: 401, message: '登录已过期，请重新登录' },
  unanswered: { cut: true },
};
const isTrouble = (text = ''): text is keyof typeof TROUBLES => Object.hasOwn(TROUBLES, text);

type Wish = { outcome?: string; works?: string; next?: string };

/**
 * For the browser's address bar and the page around the phone:
 *   /desk/tasks?outcome=failure   decides how new tasks end: success, failure, refusal or question
 *   /desk/tasks?works=65          gives the user who signed in last as many finished works
 *   /desk/tasks?next=refused      what the next submission meets: refused, signedOut or unanswered
 */
export function registerTaskControls(
  app: FastifyInstance,
  memory: Memory,
  { answerNext }: ReturnType<typeof createScript>,
) {
  app.get<{ Querystring: Wish }>('/desk/tasks', async ({ query }, reply) => {
    const { world } = memory;
    const passid = Object.values(world.tickets).at(-1);
    if (query.works && !passid) return reply.code(409).send({ message: '请先在应用里登录' });
    if (isTaskOutcome(query.outcome)) world.taskOutcome = query.outcome;
    if (query.works && passid) addSampleWorks(memory, passid, readCount(query.works, 1, MAX_WORKS));
    if (isTrouble(query.next)) answerNext('/api/task/submit*', TROUBLES[query.next]);
    return { outcome: world.taskOutcome, works: world.tasks.filter((task) => task.passid === passid).length };
  });
}
