import { settings } from '../settings/settings';

/** Asks the maker's own service, which stands behind the user center, push, upgrades and statistics. */
export async function askMaker(path: string, body: Record<string, unknown> = {}): Promise<unknown> {
  const response = await fetch(`${settings.serviceOrigin}/maker/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  }).catch(() => {
    throw new Error('网络错误，请稍后再试');
  });
  const answer: unknown = await response.json().catch(() => null);
  if (response.ok) return answer;
  const message = answer && typeof answer === 'object' && 'message' in answer ? answer.message : undefined;
  throw new Error(typeof message === 'string' ? message : '服务暂时不可用，请稍后再试');
}
