import { readMark } from '../core/api/orderMark';
import { getNewestTasksApi } from '../core/api/taskApi';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import type { SubmitAnswer } from './afterSubmit';
import { findOut } from './findOut';

const PAUSES_MS = [500, 2500, 4000];

/** The work of an order that got no answer. Undefined: the service has none. Rejects when it does not answer that either. */
export const findWork = (mark: string, pauses: readonly number[] = PAUSES_MS) =>
  findOut(async (): Promise<SubmitAnswer | undefined> => {
    const { data } = await getNewestTasksApi();
    const [task_id, ...others] = data.list.filter(({ extra }) => readMark(extra) === mark).map((task) => task.task_id);
    if (!task_id) return undefined;
    emitTaskSubmitSuccess();
    return { data: others.length > 0 ? { task_ids: [task_id, ...others] } : { task_id } };
  }, pauses);
