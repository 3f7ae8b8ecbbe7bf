import { getHost } from '../hosts';
import { httpGet, httpPost } from '../request/request';
import type { ApiResponse } from '../request/serviceClient';

/** The fields of a request, in the service's own names. */
export type ApiFields = Record<string, unknown>;

/** The service writes some numbers as texts. */
export type NumberOrText = number | string;

const address = async (path: string) => `${(await getHost()).apiHost}${path}`;

export async function apiGet<Data>(path: string, data?: ApiFields, timeout?: number) {
  return (await httpGet({ url: await address(path), data, timeout })) as ApiResponse<Data>;
}

export async function apiPost<Data>(path: string, data?: ApiFields, timeout?: number) {
  return (await httpPost({ url: await address(path), data, timeout })) as ApiResponse<Data>;
}
