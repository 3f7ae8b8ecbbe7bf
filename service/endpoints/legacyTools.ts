import { randomUUID } from 'node:crypto';
import type { Api } from '../api.ts';
import { findTask } from './tasks.ts';

const RUNNING = 2;
const DONE = 3;
const FAILED = 4;
const WRITING_MS = 2000;

/** All endpoints below /merchant/tool: AI writing, watermark texts, the layouts of 滚动推文, and error reports. */
export function registerLegacyTools(api: Api) {
  /** Passid → latest text. */
  const generatedTexts = new Map<number, { task_id: string; text: string; doneAt: number }>();

  api.post('/merchant/tool/ai_text_write', ({ requireUser, body }) => {
    const task_id = randomUUID();
    const text = String(body.text);
    generatedTexts.set(requireUser().passid, { task_id, text, doneAt: Date.now() + WRITING_MS });
    return { task_id };
  });

  api.get('/merchant/tool/ai_text_write_result', ({ requireUser, query }) => {
    const generatedText = generatedTexts.get(requireUser().passid);
    if (!generatedText || generatedText.task_id !== query.task_id) return { state: FAILED };
    if (Date.now() < generatedText.doneAt) return { state: RUNNING };
    return { state: DONE, ai_text: `故事，要从那一天说起。\n${generatedText.text}` };
  });

  api.post('/merchant/tool/watermark_history', () => ({ list: ['青梧映帧', '原创作品', '转载请注明出处'] }));

  api.get('/merchant/tool/ai_novel_rolling_result', (call) => ({
    ext_field: findTask(call, call.query.task_id).layout,
  }));
  api.post('/merchant/tool/ai_novel_rolling_done', (call) => {
    findTask(call, call.body.task_id).layout = String(call.body.ext_field);
    call.database.save();
  });

  // Error reports and other requests without a result.
  api.get('/merchant/tool/*', () => ({}));
  api.post('/merchant/tool/*', () => ({}));
}
