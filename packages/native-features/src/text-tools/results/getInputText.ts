import type { TaskDetail } from '../../core/api/taskRecords';
import { read, text } from '../../core/utils/schema';
import { safeParseTaskExtra } from '../../creation/taskExtra';

/** The text that the user entered for the task. */
export function getInputText({ extra }: TaskDetail) {
  return read(text, safeParseTaskExtra(extra).texts) ?? '';
}
