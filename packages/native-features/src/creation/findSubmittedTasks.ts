import { readSubmissionId } from '../core/api/submissionId';
import { getNewestTasksApi } from '../core/api/taskApi';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import type { CreateTaskResponse } from './afterSubmit';
import { pollUntilFound } from './pollUntilFound';

const DELAYS_MS = [500, 2500, 4000];

/** `response`: has the same fields as the response that was lost. */
export type SubmittedTask = { submissionId: string; response: CreateTaskResponse };

/** Finds the tasks of the submissions among the newest ones. Rejects when the service can't be reached. */
export async function findSubmittedTasks(submissionIds: readonly string[], delaysMs: readonly number[] = DELAYS_MS) {
  const found = await pollUntilFound(async () => {
    const { list } = (await getNewestTasksApi()).data;
    const tasks = submissionIds.flatMap((submissionId): SubmittedTask[] => {
      const created = list.filter(({ extra }) => readSubmissionId(extra) === submissionId);
      const [task_id, ...others] = created.map((task) => task.task_id);
      if (!task_id) return [];
      return [
        { submissionId, response: { data: others.length > 0 ? { task_ids: [task_id, ...others] } : { task_id } } },
      ];
    });
    return tasks.length > 0 ? tasks : undefined;
  }, delaysMs);
  if (found) emitTaskSubmitSuccess();
  return found ?? [];
}
