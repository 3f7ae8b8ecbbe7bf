import { type Api, type Call, Refusal } from '../api.ts';

const REFUSED_WORDS = ['敏感词', '违禁品'];
const VIDEOS = 3;

function checkText(text: unknown) {
  if (REFUSED_WORDS.some((word) => String(text).includes(word))) throw new Refusal('内容包含敏感词，请修改后重试');
}

/** A file whose name holds "blocked" is refused. */
const checkMedia = ({ body }: Call) =>
  body.resource_urls?.some((address: string) => address.includes('blocked'))
    ? { suggestion: 'block', msg: '素材包含违规内容，请更换后重试' }
    : { suggestion: 'pass', msg: '' };

/** Texts and media are checked before something is made from them. */
export function registerContentChecks(api: Api) {
  api.get('/api/system/check/sensitive', ({ query }) => checkText(query.text));
  api.post('/api/system/v2/check/sensitive', ({ body }) => checkText(body.text));

  // Videos take longer: the app asks for their result with a second call.
  api.post('/api/system/check/resource', (call) =>
    call.body.resource_type === VIDEOS ? { async: true, task_ids: ['check-1'] } : { async: false, ...checkMedia(call) },
  );
  api.post('/api/system/check/resource/result', checkMedia);
}
