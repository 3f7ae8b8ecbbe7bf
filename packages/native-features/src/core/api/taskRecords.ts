import {
  anything,
  flag,
  id,
  listOf,
  maybe,
  maybeListOf,
  number,
  numberOrText,
  or,
  type Read,
  record,
  text,
} from '../values/read';
import { unmarkedExtra } from './orderMark';

/** States of a task and of its steps. Lists also know 5: the task waits for the user. */
export const TaskStatus = { PENDING: 1, RUNNING: 2, SUCCESS: 3, FAILED: 4 } as const;

/** The service is still at work on it. */
export const isUnderWay = ({ task_status }: { task_status?: number }) =>
  task_status === TaskStatus.PENDING || task_status === TaskStatus.RUNNING;

const taskFields = {
  task_id: maybe(id),
  task_type: maybe(number),
  /** A `TaskStatus`. */
  task_status: maybe(number),
  /** The status in words. */
  task_status_reason: maybe(text),
  task_error: maybe(record({ code: maybe(numberOrText), message: maybe(text) })),
  /** The `step_id` of the step that the task is at. */
  current_step: maybe(number),
  name: maybe(text),
  category_id: maybe(number),
  category_name: maybe(text),
  template_video_url: maybe(text),
  original_text: maybe(text),
  /** JSON text that the submitting page wrote for later screens. */
  extra: maybe(unmarkedExtra),
  cover_list: maybeListOf(text),
  video_list: maybeListOf(text),
  image_list: maybeListOf(text),
  audio_list: maybeListOf(text),
  text_list: maybeListOf(text),
  title_suggestions: maybeListOf(record({ style_name: or(text, ''), suggest: listOf(text) })),
  oral_list: maybeListOf(record({ title: or(text, ''), text })),
  /** 1: videos, 2: images. */
  work_collection_type: maybe(number),
  /** What the source platform tells of a video: a record, its JSON text, or a list with one of them. */
  feature_data: anything,
};
const taskDetail = record(taskFields);
export type TaskDetail = Read<typeof taskDetail>;

/** A task of a list carries a little more than its detail. */
export const listedTask = record({
  ...taskFields,
  task_id: id,
  reference_video: maybe(
    record({
      product_image: maybe(text),
      reference_video: maybe(text),
      reference_video_cover: maybe(text),
      /** 1: an uploaded file, 2: a link. */
      reference_video_type: maybe(number),
    }),
  ),
  video_id: maybe(id),
  backfill_url: maybe(text),
  url: maybe(text),
  detail_url: maybe(text),
  is_orvo_promotion: maybe(flag),
  ai_comic: maybe(record({ step: maybe(record({ name: maybe(text), status_name: maybe(text) })) })),
});
export type ListedTask = Read<typeof listedTask>;

const taskStep = record({
  step_id: number,
  step_name: or(text, ''),
  status_desc: or(text, ''),
  step_status: number,
});
export type TaskStep = Read<typeof taskStep>;

export const taskWithSteps = record({ task: taskDetail, step_list: listOf(taskStep) });
export type TaskWithSteps = Read<typeof taskWithSteps>;

/** What to make, with the option records of the tool that asks for it. */
export type TaskRequest = { task_type: number; extra?: string; [option: string]: unknown };

/** One task, or several made by one request. */
export const createdTasks = record({ task_id: maybe(id), task_ids: maybeListOf(id) });
export type CreatedTasks = Read<typeof createdTasks>;
