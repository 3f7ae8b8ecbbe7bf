import { getTaskProgressConfig } from '../../components/pageConfig';
import { createTaskApi } from '../../core/api/taskApi';
import { flowBreadcrumb, flowError, flowMilestone, isHighMixClipType } from '../../core/crashReports';
import { hasBeenExplained } from '../../core/request/serviceClient';
import { resolveDramaWorkbenchMultiTaskFrom } from '../../creation/afterSubmit';
import { submitVideoTaskFromPending, validatePackagingTaskParams } from '../../creation/packagingSubmission';
import { type PendingTask, useVideoTaskStore } from '../../creation/useVideoTaskStore';

type CreationAnswer = Awaited<ReturnType<typeof createTaskApi>>;

export type Creation =
  | { status: 'created'; taskId: string }
  /** A flow of the drama workbench made several tasks at once. */
  | { status: 'several'; answer: CreationAnswer; clipType: string; from: string }
  /** Without a message the user has been told already. */
  | { status: 'failed'; message?: string };

const failed = (message?: string): Creation => ({ status: 'failed', message });

/** The steps of the high-mix flows are reported, those of others are not. */
const reportsOf = (taskType: unknown) =>
  isHighMixClipType(taskType) ? { flowBreadcrumb, flowMilestone, flowError } : undefined;

/** The user may have handed in the next one meanwhile. */
function forget(pending: PendingTask) {
  const { getPendingTask, clearPendingTask } = useVideoTaskStore.getState();
  if (getPendingTask() === pending) clearPendingTask();
}

/** Creates the task whose files batch upload has brought to the service. Only a created one is no longer pending. */
export async function createPendingTask(): Promise<Creation> {
  const pending = useVideoTaskStore.getState().getPendingTask();
  if (!pending) return failed('创建任务失败：缺少参数');
  const problem = validatePackagingTaskParams(pending.params, pending.deduplicationV2Validation);
  if (problem) return failed(problem);

  const clipType = pending.params.task_type;
  const reports = reportsOf(clipType);
  reports?.flowBreadcrumb('task_create', 'start', { clipType });
  try {
    const { createTaskApi: create = createTaskApi } = getTaskProgressConfig();
    const answer = await submitVideoTaskFromPending(pending, create);
    const from = resolveDramaWorkbenchMultiTaskFrom(Number(clipType), answer);
    const taskId = answer.data?.task_id;
    if (!from && !taskId) {
      reports?.flowError('task_create', new Error('task_id_empty'), { clipType });
      return failed('创建任务失败：未返回任务ID');
    }
    forget(pending);
    if (from) return { status: 'several', answer, clipType: String(clipType), from };
    reports?.flowMilestone('task_create', { clipType, taskId });
    return { status: 'created', taskId: String(taskId) };
  } catch (error) {
    reports?.flowError('task_create', error, { clipType });
    return failed(hasBeenExplained(error) ? undefined : '网络错误，请稍后再试');
  }
}
