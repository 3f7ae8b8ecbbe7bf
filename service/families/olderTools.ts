/*
 * Serves writing jobs, watermark texts and stored layouts. A writing job is started by one call
 * and asked after by another with the `task_id` that the first returned; it finishes by the clock,
 * with no work in between. Jobs live in a map that is gone after a restart, whereas layouts are
 * put in the world and saved.
 */
import { randomUUID } from 'node:crypto';
import type { Api } from '../api.ts';
import type { User } from '../world.ts';

const RUNNING = 2;
const DONE = 3;
const FAILED = 4;
const WRITING_MS = 2000;

/** Nobody finds or changes another user's layout. */
const layoutKey = ({ passid }: User, taskId: unknown) => `${passid}/${taskId}`;

/** What lies under `/merchant/tool`: writing by AI, watermark texts, the layouts of 滚动推文, and failure reports. */
export function registerOlderTools(api: Api) {
  const writings = new Map<string, { passid: number; text: string; doneAt: number }>();

  api.post('/merchant/tool/ai_text_write', ({ needUser, body }) => {
    const { passid } = needUser();
    const task_id = randomUUID();
    writings.set(task_id, { passid, text: String(body.text), doneAt: Date.now() + WRITING_MS });
    return { task_id };
  });

  api.get('/merchant/tool/ai_text_write_result', ({ needUser, query }) => {
    const { passid } = needUser();
    const writing = writings.get(query.task_id ?? '');
    // An unknown id gives undefined, which differs from any passid, so it gets the same answer as
    // another user's job.
    if (writing?.passid !== passid) return { state: FAILED };
    if (Date.now() < writing.doneAt) return { state: RUNNING };
    return { state: DONE, ai_text: `故事，要从那一天说起。\n${writing.text}` };
  });

  api.post('/merchant/tool/watermark_history', () => ({ list: ['青梧映帧', '原创作品', '转载请注明出处'] }));

  // With no layout stored, `ext_field` is undefined and drops out of the JSON.
  api.get('/merchant/tool/ai_novel_rolling_result', ({ needUser, query, memory }) => ({
    ext_field: memory.world.rollingLayouts[layoutKey(needUser(), query.task_id)],
  }));
  api.post('/merchant/tool/ai_novel_rolling_done', ({ needUser, body, memory }) => {
    memory.world.rollingLayouts[layoutKey(needUser(), body.task_id)] = String(body.ext_field);
    memory.save();
  });

  // Failure reports among them: they are only taken note of.
  api.get('/merchant/tool/*', () => ({}));
  api.post('/merchant/tool/*', () => ({}));
}
