import { readMark } from '../core/api/orderMark';
import { getNewestTasksApi } from '../core/api/taskApi';
import { emitTaskSubmitSuccess } from '../core/appEvents';
import type { SubmitAnswer } from './afterSubmit';

/** A slow service may list a work a moment after it should have answered. */
const PAUSES_MS = [500, 2500, 4000];

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function ask(mark: string): Promise<SubmitAnswer | null> {
  const { data } = await getNewestTasksApi();
  const [task_id, ...others] = data.list.filter(({ extra }) => readMark(extra) === mark).map((task) => task.task_id);
  if (!task_id) return null;
  emitTaskSubmitSuccess();
  return { data: others.length > 0 ? { task_ids: [task_id, ...others] } : { task_id } };
}

/** The work of an order that got no answer. Null: the service has none. Rejects when it does not answer that either. */
export async function findWork(
  mark: string,
  [first = 0, ...later]: readonly number[] = PAUSES_MS,
): Promise<SubmitAnswer | null> {
  await pause(first);
  if (later.length === 0) return ask(mark);
  return (await ask(mark).catch(() => null)) ?? findWork(mark, later);
}
