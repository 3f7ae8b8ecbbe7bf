import { apiGet, apiPost } from '../core/api/call';
import { pageWithoutTotal } from '../core/api/pagination';
import { createTaskApi } from '../core/api/taskApi';
import { TASK_TYPES } from '../core/tools';
import { flag, type Infer, id, number, optional, record, text, withDefault } from '../core/utils/schema';

const digitalHuman = record({
  id: number,
  name: withDefault(text, ''),
  /** Either `avatar` or `image_url` may be missing. */
  avatar: optional(text),
  image_url: optional(text),
  task_id: withDefault(id, ''),
  /** 1: in progress, 2: ready, 3: failed. */
  status: number,
  error_message: optional(text),
  /** 1: built in, 2: the user's own. */
  source: number,
});
export type DigitalHumanItem = Infer<typeof digitalHuman>;

/** The first part of the query key of the list. */
export const DIGITAL_HUMAN_LISTS = 'digitalHumans';

export const getDigitalHumanListApi = (request: { page: number; page_size: number }) =>
  apiGet('/api/digital_human/list', pageWithoutTotal(digitalHuman, request), request);

export const submitDigitalHumanTaskApi = (request: { resource_urls: string[]; title: string }) =>
  createTaskApi({ task_type: TASK_TYPES.DIGITAL_HUMAN_CREATE, ...request });

const change = record({ success: withDefault(flag, false) });

export const updateDigitalHumanApi = (request: { id: number; name: string }) =>
  apiPost('/api/digital_human/update', change, request);

export const deleteDigitalHumanApi = (request: { id: number }) => apiPost('/api/digital_human/delete', change, request);
