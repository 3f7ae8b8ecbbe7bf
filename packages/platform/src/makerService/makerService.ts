import { settings } from '../settings/settings';

const TIMEOUT_MS = 15_000;

/** The timeout includes the response body, as a connection can also stall in the middle of it. */
async function post(path: string, body: Record<string, unknown>) {
  const abortController = new AbortController();
  const timer = setTimeout(() => abortController.abort(), TIMEOUT_MS);
  try {
    const response = await fetch(`${settings.serviceOrigin}/maker/${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
      signal: abortController.signal,
    });
    return { status: response.status, isOk: response.ok, text: await response.text() };
  } catch {
    throw new Error('网络错误，请稍后再试');
  } finally {
    clearTimeout(timer);
  }
}

/** An empty response and `null` count as an empty record, as an action can succeed without a result. */
function parse(text: string): object | undefined {
  try {
    const value: unknown = JSON.parse(text || '{}') ?? {};
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}

const SERVER_ERROR = 500;

/** The service has rejected the request. `msg` and `code` are the same as in errors of other service calls. */
class MakerRejection extends Error {
  constructor(
    readonly msg: string,
    /** HTTP status. 401: the user is no longer signed in. */
    readonly code: number,
  ) {
    super(msg);
  }
}

/** Sends a request to the maker's own service: user center, push, upgrades, statistics. */
export async function postToMaker(path: string, body: Record<string, unknown> = {}): Promise<object> {
  const { status, isOk, text } = await post(path, body);
  const response = parse(text);
  // Firewalls and login pages of a Wi-Fi also respond with status 200, but not with JSON.
  if (isOk && response) return response;
  const message = response && 'message' in response ? response.message : undefined;
  if (typeof message !== 'string') throw new Error('服务暂时不可用，请稍后再试');
  // After a server error the request may still have taken effect, so it does not count as rejected.
  throw status < SERVER_ERROR ? new MakerRejection(message, status) : new Error(message);
}
