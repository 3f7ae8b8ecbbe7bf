import type { Api } from '../api.ts';
import { hasTrigger } from '../demoTriggers.ts';
import { assertValid } from '../forms.ts';

const VIDEOS = 3;

const checkText = (text: unknown) => assertValid(!hasTrigger(text, '敏感词'), '内容包含敏感词，请修改后重试');

/** Nobody here looks at media. */
const passed = { suggestion: 'pass', msg: '' };

/** Texts and media are checked before something is made from them. */
export function registerContentChecks(api: Api) {
  api.get('/api/system/check/sensitive', ({ query }) => checkText(query.text));
  api.post('/api/system/v2/check/sensitive', ({ body }) => checkText(body.text));

  // Videos take longer: the app asks for their result with a second call.
  api.post('/api/system/check/resource', ({ body }) =>
    body.resource_type === VIDEOS ? { async: true, task_ids: ['check-1'] } : { async: false, ...passed },
  );
  api.post('/api/system/check/resource/result', () => passed);
}
