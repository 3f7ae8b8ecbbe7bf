import {
  anything,
  flag,
  type Infer,
  id,
  listOf,
  number,
  numberOrText,
  optional,
  optionalListOf,
  record,
  text,
  withDefault,
} from '../utils/schema';
import { extraWithoutSubmissionId } from './submissionId';

/** States of a task and of its steps. Lists also use 5 for a task that waits for the user. */
export const TaskStatus = { PENDING: 1, RUNNING: 2, SUCCESS: 3, FAILED: 4 } as const;

export const isInProgress = ({ task_status }: { task_status?: number }) =>
  task_status === TaskStatus.PENDING || task_status === TaskStatus.RUNNING;

const taskFields = {
  task_id: optional(id),
  task_type: optional(number),
  /** A `TaskStatus`. */
  task_status: optional(number),
  /** The status as text for the user. */
  task_status_reason: optional(text),
  task_error: optional(record({ code: optional(numberOrText), message: optional(text) })),
  /** The `step_id` of the current step. */
  current_step: optional(number),
  name: optional(text),
  category_id: optional(number),
  category_name: optional(text),
  template_video_url: optional(text),
  original_text: optional(text),
  /** JSON text from the page that has created the task, for the pages that show it. */
  extra: optional(extraWithoutSubmissionId),
  cover_list: optionalListOf(text),
  video_list: optionalListOf(text),
  image_list: optionalListOf(text),
  audio_list: optionalListOf(text),
  text_list: optionalListOf(text),
  title_suggestions: optionalListOf(record({ style_name: withDefault(text, ''), suggest: listOf(text) })),
  oral_list: optionalListOf(record({ title: withDefault(text, ''), text })),
  /** 1: videos, 2: images. */
  work_collection_type: optional(number),
  /** The source platform's data of a video: a record, its JSON text, or a list with one of them. */
  feature_data: anything,
};
const taskDetail = record(taskFields);
export type TaskDetail = Infer<typeof taskDetail>;

/** In lists, tasks have some additional fields. */
export const listedTask = record({
  ...taskFields,
  task_id: id,
  reference_video: optional(
    record({
      product_image: optional(text),
      reference_video: optional(text),
      reference_video_cover: optional(text),
      /** 1: an uploaded file, 2: a link. */
      reference_video_type: optional(number),
    }),
  ),
  video_id: optional(id),
  backfill_url: optional(text),
  url: optional(text),
  detail_url: optional(text),
  is_orvo_promotion: optional(flag),
  ai_comic: optional(record({ step: optional(record({ name: optional(text), status_name: optional(text) })) })),
});
export type ListedTask = Infer<typeof listedTask>;

const taskStep = record({
  step_id: number,
  step_name: withDefault(text, ''),
  status_desc: withDefault(text, ''),
  step_status: number,
});
export type TaskStep = Infer<typeof taskStep>;

export const taskWithSteps = record({ task: taskDetail, step_list: listOf(taskStep) });
export type TaskWithSteps = Infer<typeof taskWithSteps>;

/** Contains the tool's own options. */
export type TaskRequest = { task_type: number; extra?: string; [option: string]: unknown };

/** A request can create one task or several. */
export const createdTasks = record({ task_id: optional(id), task_ids: optionalListOf(id) });
export type CreatedTasks = Infer<typeof createdTasks>;
