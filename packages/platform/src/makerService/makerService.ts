import { settings } from '../settings/settings';

const TIMEOUT_MS = 15_000;

/** A connection can also stop in the middle of the answer, so the limit holds until the last byte. */
async function post(path: string, body: Record<string, unknown>) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), TIMEOUT_MS);
  try {
    const response = await fetch(`${settings.serviceOrigin}/maker/${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
      signal: limit.signal,
    });
    return { isAccepted: response.ok, text: await response.text() };
  } catch {
    throw new Error('网络错误，请稍后再试');
  } finally {
    clearTimeout(timer);
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** Asks the maker's own service, which stands behind the user center, push, upgrades and statistics. */
export async function askMaker(path: string, body: Record<string, unknown> = {}): Promise<unknown> {
  const { isAccepted, text } = await post(path, body);
  const answer = parse(text);
  if (isAccepted) return answer;
  const message = answer && typeof answer === 'object' && 'message' in answer ? answer.message : undefined;
  throw new Error(typeof message === 'string' ? message : '服务暂时不可用，请稍后再试');
}
