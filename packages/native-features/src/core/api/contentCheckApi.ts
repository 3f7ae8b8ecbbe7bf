import { apiGet, apiPost } from './call';

const RESULT_TIMEOUT_MS = 30_000;

/** Resolves when the text is allowed. */
export const checkSensitiveApi = (request: { text: string }) => apiGet('/api/system/check/sensitive', request);

/** The same for a whole chapter. */
export const checkSensitiveV2Api = (request: { text: string }) => apiPost('/api/system/v2/check/sensitive', request);

/** "block" refuses the media, and `msg` says why. */
type ResourceVerdict = { suggestion?: string; msg?: string };

export const ResourceType = { image: 2, video: 3 } as const;
type ResourceCheckRequest = {
  resource_type: (typeof ResourceType)[keyof typeof ResourceType];
  resource_urls: string[];
};

/** With `async` the check goes on at the service: ask for its result with the ids. */
export const checkResourceApi = (request: ResourceCheckRequest) =>
  apiPost<ResourceVerdict & { async?: boolean; task_ids?: string[] }>('/api/system/check/resource', request);

export const getCheckResourceResultApi = (request: { task_ids: string[]; resource_urls: string[] }) =>
  apiPost<ResourceVerdict>('/api/system/check/resource/result', request, RESULT_TIMEOUT_MS);
