import { getTaskProgressConfig } from '../../components/pageConfig';
import { createTaskApi } from '../../core/api/taskApi';
import { flowError, isHighMixClipType } from '../../core/crashReports';
import { watchFlowStep } from '../../core/watchFlowStep';
import { hasMade, type SubmitAnswer } from '../../creation/afterSubmit';
import { CreationStop } from '../../creation/createTask';
import { submitVideoTaskFromPending } from '../../creation/submitVideoTaskFromPending';
import { type PendingTask, useVideoTaskStore } from '../../creation/useVideoTaskStore';

/** The user may have handed in the next one meanwhile. */
function forget(pending: PendingTask) {
  const { getPendingTask, clearPendingTask } = useVideoTaskStore.getState();
  if (getPendingTask() === pending) clearPendingTask();
}

/** Has the task made whose files batch upload has brought to the service. Until it is, it stays pending. */
export async function submitPendingTask(pending: PendingTask | null): Promise<SubmitAnswer> {
  if (!pending) throw new CreationStop('创建任务失败：缺少参数', { isFinal: true });
  const taskType = pending.params.task_type;
  const { createTaskApi: create = createTaskApi } = getTaskProgressConfig();
  const answer = await watchFlowStep('task_create', taskType, () => submitVideoTaskFromPending(pending, create));
  if (hasMade(answer)) forget(pending);
  else if (isHighMixClipType(taskType)) flowError('task_create', new Error('task_id_empty'), { taskType });
  return answer;
}
