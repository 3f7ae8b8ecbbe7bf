import type { CreatedTasks } from '../core/api/taskRecords';
import { router } from '../core/navigation/openPage';
import { TASK_TYPES } from '../core/tools';
import { openPortfolio } from '../portfolio/openPortfolio';
import { closeTool } from './closeTool';

/** Categories of the portfolio. */
const DRAMA = 2;
const OVERSEAS = 4;
const COMIC = 5;
const E_COMMERCE = 6;
const CATEGORY_BY_FLOW = new Map([
  ['highMix', DRAMA],
  ['originalNarration', DRAMA],
  ['shortDrama', COMIC],
]);

/** What a submission gave; a failed call gives no tasks. */
export type CreateTaskResponse = { data?: CreatedTasks | null };

const madeSeveral = ({ data }: CreateTaskResponse) => Array.isArray(data?.task_ids) && data.task_ids.length > 0;
export const getTaskIds = ({ data }: CreateTaskResponse) =>
  [data?.task_id, ...(data?.task_ids ?? [])].filter((taskId) => taskId !== undefined);
export const hasTasks = (answer: CreateTaskResponse) => getTaskIds(answer).length > 0;

/** Which flow of the drama workbench made several tasks at once; null when it was none, or made only one. */
export function resolveDramaWorkbenchMultiTaskFrom(taskType: number, answer: CreateTaskResponse) {
  if (!madeSeveral(answer)) return null;
  if (taskType === TASK_TYPES.ORIGINAL_NARRATION) return 'originalNarration';
  return taskType === TASK_TYPES.HIGH_MIX || taskType === TASK_TYPES.OVERSEAS_HIGH_MIX ? 'highMix' : null;
}

type SubmittedFlow = {
  taskType: number;
  from: string;
  /** Of the page that follows the task. */
  title?: string;
  /** Shows there until the service has a picture. */
  faceImg?: string;
};

/**
 * Follows the created task. The tool has done its work and closes: nothing is one press from being made twice. Several
 * tasks show in the portfolio. Without a task nothing happens.
 */
export function replaceAfterAiVideoTaskSubmit(answer: CreateTaskResponse, { taskType, ...flow }: SubmittedFlow) {
  if (madeSeveral(answer)) {
    const category =
      taskType === TASK_TYPES.OVERSEAS_HIGH_MIX ? OVERSEAS : (CATEGORY_BY_FLOW.get(flow.from) ?? E_COMMERCE);
    openPortfolio(category);
  } else if (answer.data?.task_id) {
    const params = { taskId: answer.data.task_id, clipType: taskType, ...flow };
    closeTool();
    router.push({ pathname: '/(videoClip)/task-progress', params });
  }
}
