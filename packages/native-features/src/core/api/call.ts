import { getHost } from '../requests/hosts';
import { httpGet, httpPost } from '../requests/request';
import type { ApiResponse } from '../requests/serviceClient';
import { isRecord } from '../utils/records';
import { INVALID, type Schema } from '../utils/schema';

/** The fields of a request, in the service's own names. */
export type ApiFields = Record<string, unknown>;

/** The service writes some numbers as texts. */
export type NumberOrText = number | string;

/**
 * Calls the service, and reads its answer by the shape that the callers rely on. Rejects when something is missing that
 * the shape can't do without.
 */
const callBy =
  (send: typeof httpGet, toData: (data: unknown) => unknown) =>
  async <Value>(
    path: string,
    shape: Schema<Value>,
    data?: ApiFields,
    timeout?: number,
  ): Promise<ApiResponse<Value>> => {
    const answer = (await send({ url: `${(await getHost()).apiHost}${path}`, data, timeout })) as ApiResponse;
    const value = shape(toData(answer.data));
    if (value === INVALID) throw new Error(`The answer of ${path} lacks what makes it usable`);
    return { ...answer, data: value };
  };

/** Asks for something: an answer with nothing in it is a failed load. */
export const apiGet = callBy(httpGet, (data) => data);
/** Has something done: an answer with nothing in it may still say that it was. */
export const apiPost = callBy(httpPost, (data) => (isRecord(data) ? data : {}));
