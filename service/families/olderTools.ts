import { randomUUID } from 'node:crypto';
import type { Api } from '../api.ts';

const RUNNING = 2;
const DONE = 3;
const FAILED = 4;
const WRITING_MS = 2000;

/** The older tools, as far as the app still calls them. */
export function registerOlderTools(api: Api) {
  const writings = new Map<string, { text: string; doneAt: number }>();

  api.post('/merchant/tool/ai_text_write', ({ needUser, body }) => {
    needUser();
    const task_id = randomUUID();
    writings.set(task_id, { text: String(body.text), doneAt: Date.now() + WRITING_MS });
    return { task_id };
  });

  api.get('/merchant/tool/ai_text_write_result', ({ query }) => {
    const writing = writings.get(query.task_id ?? '');
    if (!writing) return { state: FAILED };
    if (Date.now() < writing.doneAt) return { state: RUNNING };
    return { state: DONE, ai_text: `故事，要从那一天说起。\n${writing.text}` };
  });

  api.post('/merchant/tool/watermark_history', () => ({ list: ['青梧映帧', '原创作品', '转载请注明出处'] }));

  api.get('/merchant/tool/ai_novel_rolling_result', ({ query, memory }) => ({
    ext_field: memory.world.rollingLayouts[query.task_id ?? ''],
  }));
  api.post('/merchant/tool/ai_novel_rolling_done', ({ needUser, body, memory }) => {
    needUser();
    memory.world.rollingLayouts[body.task_id] = body.ext_field;
    memory.save();
  });

  // Failure reports among them: they are only taken note of.
  api.get('/merchant/tool/*', () => ({}));
  api.post('/merchant/tool/*', () => ({}));
}
