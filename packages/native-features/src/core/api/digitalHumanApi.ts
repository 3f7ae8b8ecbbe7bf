import { flag, id, listOf, maybe, number, or, type Read, record, text } from '../read';
import { TASK_TYPES } from '../taskTypes';
import { type ApiFields, apiGet, apiPost } from './call';
import { createTaskApi } from './taskApi';

const FAILED = -1;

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

export const getDigitalHumanListApi = ({ page = 1, page_size = 20 }: { page?: number; page_size?: number } = {}) =>
  apiGet('/api/digital_human/list', record({ list: listOf(digitalHuman) }), { page, page_size });

/** Never rejects: without a task the code is -1. */
export async function submitDigitalHumanTaskApi(request: { resource_urls: string[]; title: string }) {
  const answer = await createTaskApi({ task_type: TASK_TYPES.DIGITAL_HUMAN_CREATE, ...request }).catch(() => null);
  const task_id = answer?.data.task_id;
  return task_id ? { code: 0, data: { task_id } } : { code: FAILED, data: { task_id: '' }, message: '任务提交失败' };
}

/** Never rejects: a change that failed has the code -1 and says so. */
async function change(path: string, request: ApiFields, failure: string) {
  try {
    const { code, data, message } = await apiPost(path, record({ success: or(flag, false) }), request);
    return { code, data, message };
  } catch {
    return { code: FAILED, data: { success: false }, message: failure };
  }
}

export const updateDigitalHumanApi = (request: { id: number; name: string }) =>
  change('/api/digital_human/update', request, '更新失败');

export const deleteDigitalHumanApi = (request: { id: number }) =>
  change('/api/digital_human/delete', request, '删除失败');
