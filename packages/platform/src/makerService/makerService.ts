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
    return { status: response.status, isAccepted: response.ok, text: await response.text() };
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

const FIRST_FAILURE = 500;

/** Named like the failures of all other calls: only who was refused has a `msg`. */
class MakerRefusal extends Error {
  constructor(
    readonly msg: string,
    /** 401: nobody is signed in any more. */
    readonly code: number,
  ) {
    super(msg);
  }
}

/** Asks the maker's own service, which stands behind the user center, push, upgrades and statistics. */
export async function askMaker(path: string, body: Record<string, unknown> = {}): Promise<unknown> {
  const { status, isAccepted, text } = await post(path, body);
  const answer = parse(text);
  if (isAccepted) return answer;
  const message = answer && typeof answer === 'object' && 'message' in answer ? answer.message : undefined;
  if (typeof message !== 'string') throw new Error('服务暂时不可用，请稍后再试');
  // A service that has failed may have done what it was asked.
  throw status < FIRST_FAILURE ? new MakerRefusal(message, status) : new Error(message);
}
