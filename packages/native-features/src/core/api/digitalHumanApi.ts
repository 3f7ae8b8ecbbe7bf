import { TASK_TYPES } from '../taskTypes';
import { type ApiFields, apiGet, apiPost } from './call';
import { createTaskApi } from './taskApi';

const FAILED = -1;

export type DigitalHumanItem = {
  id: number;
  name: string;
  /** Either picture may be missing; they stand for each other. */
  avatar?: string;
  image_url?: string;
  task_id: string;
  /** 1: being made, 2: ready, 3: failed. */
  status: number;
  error_message?: string;
  /** 1: everybody's, 2: the user's own. */
  source: number;
};

export async function getDigitalHumanListApi({ page = 1, page_size = 20 }: { page?: number; page_size?: number } = {}) {
  const { code, data } = await apiGet<{ list?: DigitalHumanItem[] } | undefined>('/api/digital_human/list', {
    page,
    page_size,
  });
  return { code, data: { list: Array.isArray(data?.list) ? data.list : [] } };
}

/** Never rejects: without a task the code is -1. */
export async function submitDigitalHumanTaskApi(request: { resource_urls: string[]; title: string }) {
  const answer = await createTaskApi({ task_type: TASK_TYPES.DIGITAL_HUMAN_CREATE, ...request }).catch(() => null);
  const task_id = answer?.data?.task_id;
  return task_id ? { code: 0, data: { task_id } } : { code: FAILED, data: { task_id: '' }, message: '任务提交失败' };
}

/** Never rejects: a change that failed has the code -1 and says so. */
async function change(path: string, request: ApiFields, failure: string) {
  try {
    const { code, data, message } = await apiPost<{ success?: boolean } | undefined>(path, request);
    return { code, data: { success: data?.success === true }, message };
  } catch {
    return { code: FAILED, data: { success: false }, message: failure };
  }
}

export const updateDigitalHumanApi = (request: { id: number; name: string }) =>
  change('/api/digital_human/update', request, '更新失败');

export const deleteDigitalHumanApi = (request: { id: number }) =>
  change('/api/digital_human/delete', request, '删除失败');
