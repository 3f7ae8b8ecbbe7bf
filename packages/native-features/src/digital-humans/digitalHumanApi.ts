import { apiGet, apiPost } from '../core/api/call';
import { pageOf } from '../core/api/pages';
import { createTaskApi } from '../core/api/taskApi';
import { TASK_TYPES } from '../core/tools';
import { flag, id, maybe, number, or, type Read, record, text } from '../core/values/read';

const digitalHuman = record({
  id: number,
  name: or(text, ''),
  /** Either picture may be missing; they stand for each other. */
  avatar: maybe(text),
  image_url: maybe(text),
  task_id: or(id, ''),
  /** 1: being made, 2: ready, 3: failed. */
  status: number,
  error_message: maybe(text),
  /** 1: everybody's, 2: the user's own. */
  source: number,
});
export type DigitalHumanItem = Read<typeof digitalHuman>;

export const getDigitalHumanListApi = (request: { page: number; page_size: number }) =>
  apiGet('/api/digital_human/list', record(pageOf(digitalHuman, request)), request);

export const submitDigitalHumanTaskApi = (request: { resource_urls: string[]; title: string }) =>
  createTaskApi({ task_type: TASK_TYPES.DIGITAL_HUMAN_CREATE, ...request });

const change = record({ success: or(flag, false) });

export const updateDigitalHumanApi = (request: { id: number; name: string }) =>
  apiPost('/api/digital_human/update', change, request);

export const deleteDigitalHumanApi = (request: { id: number }) => apiPost('/api/digital_human/delete', change, request);
