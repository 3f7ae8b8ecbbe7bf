import axios, { type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig, isAxiosError } from 'axios';
import { isRecord } from '../records';
import { session } from '../session';
import { showToast } from '../toast';
import { decrypt } from './payloadCipher';

const TIMEOUT_MS = 15_000;
const LOGIN_PAUSE_MS = 2000;
const NETWORK_ERROR = '网络错误，请稍后再试';
/** The import pages explain this refusal themselves. */
const UNSUPPORTED_LINK = '非抖音或快手平台';

/** Addresses whose 401 signs the user out without opening the login page. */
export const NotNeddHandle401 = ['/api/user/info'];

export type HttpRequest = {
  url: string;
  data?: Record<string, unknown>;
  headers?: Record<string, string>;
  timeout?: number;
};

/** The service's answer, unpacked. An answer in the clear passes through, with `message` and without `msg`. */
export type ApiResponse<Data = unknown> = { code: number; data: Data; msg?: string; message?: string };

type Envelope = { code?: unknown; data?: unknown; message?: string };

type ServiceClientOptions = {
  buildHeaders: () => Promise<Record<string, string>>;
  /** What callers are told of a failure of the connection or of the server. */
  describeFailure: (error: unknown) => unknown;
};

let wasLastFailureShown = false;

/**
 * Whether the user has already been told why a call failed. Ask as soon as it fails: a failure of the connection or
 * the server reaches the caller as a bare text, and the next one takes its place here.
 */
export const hasBeenExplained = (error: unknown) =>
  typeof error === 'string' ? wasLastFailureShown : isRecord(error) && !(error instanceof Error);

const toEnvelope = (body: unknown): Envelope => (body && typeof body === 'object' ? body : {});

async function unpack(body: Envelope) {
  try {
    return { data: JSON.parse(await decrypt(body.data)), code: 200, msg: '' };
  } catch {
    return body;
  }
}

/** The HTTP client of the maker's service. Everything the app asks of the service goes through one of these. */
export function createServiceClient({ buildHeaders, describeFailure }: ServiceClientOptions) {
  const request: AxiosInstance = axios.create({
    timeout: TIMEOUT_MS,
    headers: { 'Content-Type': 'application/json' },
  });
  let isLoginPaused = false;

  /** Many calls may learn at once that the user is signed out: the login page opens once. */
  function handleLogout() {
    if (isLoginPaused) return;
    isLoginPaused = true;
    setTimeout(() => {
      isLoginPaused = false;
    }, LOGIN_PAUSE_MS);
    session.openLogin();
  }

  function endSession({ url = '', headers }: InternalAxiosRequestConfig) {
    // The user may have signed in again since the call was sent.
    if (headers.get('x-ticket') !== session.getTicket()) return;
    const wasSignedIn = session.getTicket() !== '';
    session.signOut();
    if (NotNeddHandle401.some((fragment) => url.includes(fragment))) return;
    handleLogout();
    if (wasSignedIn) showToast('登录已过期，请重新登录', { position: 'top' });
  }

  async function handleAnswer(response: AxiosResponse) {
    const body = toEnvelope(response.data);
    const { code, message } = body;
    if (code === 200) return unpack(body);
    if (code === 401) endSession(response.config);
    else showToast(message || NETWORK_ERROR);
    return Promise.reject({ code, msg: message });
  }

  function handleFailure(error: unknown) {
    const response = isAxiosError(error) ? error.response : undefined;
    const { code, message } = toEnvelope(response?.data);
    const isSignedOut = code === 401;
    wasLastFailureShown = false;
    try {
      if (isSignedOut && response) endSession(response.config);
      else if (message && !message.includes(UNSUPPORTED_LINK)) {
        showToast(message);
        wasLastFailureShown = true;
      }
    } catch (failedStep) {
      // The caller must hear of the failed call, whatever went wrong while telling the user.
      console.warn('A failed request was not handled to the end', failedStep);
    }
    return Promise.reject(isSignedOut ? { code, message } : describeFailure(error));
  }

  request.interceptors.request.use(async (config) => {
    for (const [name, value] of Object.entries(await buildHeaders())) config.headers.set(name, value);
    return config;
  });
  request.interceptors.response.use(handleAnswer as never, handleFailure);

  return {
    request,
    handleLogout,
    httpGet: ({ url, data, headers, timeout }: HttpRequest): Promise<unknown> =>
      request.get(url, { params: data && { ...data }, headers, timeout }),
    httpPost: ({ url, data, headers, timeout }: HttpRequest): Promise<unknown> =>
      request.post(url, data, { headers, timeout }),
  };
}
