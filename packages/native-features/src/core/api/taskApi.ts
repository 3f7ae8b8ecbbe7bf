import { emitTaskSubmitSuccess } from '../appEvents';
import { bang } from '../bang';
import { type ApiFields, apiGet, apiPost } from './call';
import type { TemplateTaskRequest } from './templateApi';

/** States of a task and of its steps. Lists also know 5: the task waits for the user. */
export const TaskStatus = { PENDING: 1, RUNNING: 2, SUCCESS: 3, FAILED: 4 } as const;

export type TaskDetail = {
  task_id?: string;
  task_type?: number;
  /** A `TaskStatus`. */
  task_status?: number;
  /** The status in words. */
  task_status_reason?: string;
  task_error?: { code?: number | string; message?: string };
  /** The `step_id` of the step that the task is at. */
  current_step?: number;
  name?: string;
  category_id?: number;
  category_name?: string;
  template_video_url?: string;
  original_text?: string;
  /** JSON text that the submitting page wrote for later screens. */
  extra?: string;
  cover_list?: string[];
  video_list?: string[];
  image_list?: string[];
  audio_list?: string[];
  text_list?: string[];
  title_suggestions?: { style_name: string; suggest: string[] }[];
  oral_list?: { title: string; text: string }[];
  /** 1: videos, 2: images. */
  work_collection_type?: number;
  /** What the source platform tells of a video: a record, its JSON text, or a list with one of them. */
  feature_data?: unknown;
};

/** A task of a list carries a little more than its detail. */
export type ListedTask = TaskDetail & {
  reference_video?: {
    product_image?: string;
    reference_video?: string;
    reference_video_cover?: string;
    /** 1: an uploaded file, 2: a link. */
    reference_video_type?: number;
  };
  video_id?: string;
  backfill_url?: string;
  url?: string;
  detail_url?: string;
  is_orvo_promotion?: boolean;
  ai_comic?: { step?: { name?: string; status_name?: string } };
};

export type TaskStep = { step_id: number; step_name: string; status_desc: string; step_status: number };

export type TaskWithSteps = { task: TaskDetail; step_list: TaskStep[] };

/** What to make, with the option records of the tool that asks for it. */
export type TaskRequest = { task_type: number; extra?: string; [option: string]: unknown };

/** One task, or several made by one request. */
export type CreatedTasks = { task_id?: string; task_ids?: string[] };

async function submit(path: string, pageName: string, body: TaskRequest | TemplateTaskRequest) {
  const answer = await apiPost<CreatedTasks | undefined>(path, body);
  const { task_id, task_ids } = answer.data ?? {};
  if (task_id) bang({ actionID: 'success', type: 'task', pageName, column1: String(body.task_type) });
  if (task_id || task_ids?.length) emitTaskSubmitSuccess();
  return answer;
}

export const createTaskApi = (body: TaskRequest) => submit('/api/task/submit', 'create', body);
export const createTemplateTaskApi = (body: TemplateTaskRequest) => submit('/api/task/submit/templete', 'ai', body);

export const getTaskDetailApi = (request: { task_id: string }) => apiGet<TaskWithSteps>('/api/task/detail', request);

type TaskListRequest = {
  page: number;
  page_size: number;
  /** 0: all categories. */
  category_id: number;
  task_status?: number;
  /** 0: the user's own works, 1: videos fed to other platforms. */
  list_source: number;
};
export const getTaskListApi = (request: TaskListRequest) =>
  apiGet<{ list?: ListedTask[]; has_more?: boolean }>('/api/task/list', request);

export type DeleteTasksRequest = {
  /** 1: the listed tasks, 2: every failed one. */
  delete_type: 1 | 2;
  task_ids: string[];
  /** 0: all categories. */
  task_category_id: number;
};
export const deleteTaskApi = (request: DeleteTasksRequest) =>
  apiPost<{ success?: boolean }>('/api/task/delete', request);

/** A number that is missing or 0 limits nothing. Sizes are bytes, durations seconds. */
export type MediaLimitRule = {
  min_count?: number;
  max_count?: number;
  max_size?: number;
  max_total_size?: number;
  min_duration?: number;
  max_duration?: number;
  max_total_duration?: number;
  format?: string[];
  resolution?: string[];
  /** What to tell the user when a limit is broken. */
  tip?: string;
};
export type MediaLimitConfig = {
  task_type: number;
  image?: MediaLimitRule;
  audio?: MediaLimitRule;
  video?: MediaLimitRule;
};
export const getMediaLimitConfigApi = () =>
  apiGet<{ config_list?: MediaLimitConfig[] }>('/api/task/media/limit/config');

export const createGainfollowerbatchApi = (request: ApiFields) =>
  apiPost('/api/task/gainfollowerbatch/create', request);
