import { anything, flag, id, listOf, optional, record, text } from '../utils/schema';
import { apiGet, apiPost } from './call';

const RESULT_TIMEOUT_MS = 30_000;

/** Resolves when the text is allowed. */
export const checkSensitiveApi = (request: { text: string }) =>
  apiGet('/api/system/check/sensitive', anything, request);

/** The same for a whole chapter. */
export const checkSensitiveV2Api = (request: { text: string }) =>
  apiPost('/api/system/v2/check/sensitive', anything, request);

/** "block" refuses the media, and `msg` says why. */
const verdict = { suggestion: optional(text), msg: optional(text) };

export const ResourceType = { image: 2, video: 3 } as const;
type ResourceCheckRequest = {
  resource_type: (typeof ResourceType)[keyof typeof ResourceType];
  resource_urls: string[];
};

/** With `async` the check goes on at the service: ask for its result with the ids. */
const firstVerdict = record({ ...verdict, async: optional(flag), task_ids: listOf(id) });

export const checkResourceApi = (request: ResourceCheckRequest) =>
  apiPost('/api/system/check/resource', firstVerdict, request);

export const getCheckResourceResultApi = (request: { task_ids: string[]; resource_urls: string[] }) =>
  apiPost('/api/system/check/resource/result', record(verdict), request, RESULT_TIMEOUT_MS);
