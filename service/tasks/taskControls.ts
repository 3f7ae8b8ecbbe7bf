import type { FastifyInstance } from 'fastify';
import { type createTestControls, readCount } from '../api.ts';
import type { Database } from '../database.ts';
import { addSampleTasks } from './sampleTasks.ts';
import { isTaskOutcome } from './taskOutcome.ts';

const MAX_TASKS = 1000;

/** Responses to a submission that creates no task. */
const SUBMISSION_ERRORS = {
  refused: { code: 500, message: '创作人数过多，请稍后再试' },
  signedOut: { code: 401, message: '登录已过期，请重新登录' },
  unanswered: { cut: true },
};
const isSubmissionError = (text = ''): text is keyof typeof SUBMISSION_ERRORS => Object.hasOwn(SUBMISSION_ERRORS, text);

type Query = { outcome?: string; works?: string; next?: string };

/**
 * For the page /desk and the browser's address bar:
 *   /desk/tasks?outcome=failure   sets how new tasks end: success, failure, refusal or question
 *   /desk/tasks?works=65          adds 65 finished tasks for the user who signed in last
 *   /desk/tasks?next=refused      lets the next submission fail: refused, signedOut or unanswered
 */
export function registerTaskControls(
  app: FastifyInstance,
  database: Database,
  { respondNext }: ReturnType<typeof createTestControls>,
) {
  app.get<{ Querystring: Query }>('/desk/tasks', async ({ query }, reply) => {
    const { data } = database;
    const passid = Object.values(data.tickets).at(-1);
    if (query.works && !passid) return reply.code(409).send({ message: '请先在应用里登录' });
    if (isTaskOutcome(query.outcome)) data.taskOutcome = query.outcome;
    if (query.works && passid) addSampleTasks(database, passid, readCount(query.works, 1, MAX_TASKS));
    if (isSubmissionError(query.next)) respondNext('/api/task/submit*', SUBMISSION_ERRORS[query.next]);
    return { outcome: data.taskOutcome, works: data.tasks.filter((task) => task.passid === passid).length };
  });
}
